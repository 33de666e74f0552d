/*
 * Keeps a WebSocket open to the server until a counsellor is found for one question or the search
 * fails. Frames are decoded, sorted by type and passed to the callbacks in the options; a result
 * also closes the socket. An error leads to a new connection after a pause, and a heartbeat runs
 * while the connection is open. The field `socket` decides which connection counts, so events of a
 * replaced or closed one are only logged or dropped.
 */
import type { Id } from '#/api/calls';
import { openSocket, type Socket } from '#/platform/socket';
import { getTokenInfo } from '#/session/tokenInfo';
import { CONSULTANT_MATCH_WEBSOCKET_URL } from '#/shell/environment';
import { logger } from '#/shell/logger';
import { getVersionEnv, getVersionInfoSync } from '#/shell/version';

export const MatchMessageType = {
  HEARTBEAT: 'HEARTBEAT',
  MATCH_SUCCESS: 'MATCH_SUCCESS',
  MATCH_FAILED: 'MATCH_FAILED',
  MATCH_TIMEOUT: 'MATCH_TIMEOUT',
  CONNECT_SUCCESS: 'CONNECT_SUCCESS',
  CANCEL_MATCH: 'CANCEL_MATCH',
  LIVE_QUESTION_INFO: 'LIVE_QUESTION_INFO',
} as const;

export const MatchFailReason = {
  NO_AVAILABLE_COUNSELOR: 'NO_AVAILABLE_COUNSELOR',
  MATCH_TIMEOUT: 'MATCH_TIMEOUT',
} as const;

interface Match {
  liveId: string;
  counselorNickname?: string | null;
  counselorAvatar?: string | null;
}

interface Options {
  questionId: Id;
  /** Until when the question may be answered live. Comes again after a reconnect. */
  orderSuccessCb: (info: { expirationTimestamp?: number | string | null }) => void;
  /**
   * Called before the socket closes, and for one attempt either this or `failCb` brings the
   * result.
   */
  successCb: (match: Match) => void;
  failCb: (failure: { reason?: string | null }) => void;
  /** In milliseconds. */
  heartbeatInterval?: number;
  /**
   * The same pause before each attempt; it does not grow. As with the other two numbers, 0 means
   * the default.
   */
  reconnectInterval?: number;
  maxReconnectAttempts?: number;
}

/**
 * A WebSocket close frame holds at most 125 bytes, and the close code takes two of them.
 */
const CLOSE_REASON_BYTES = 123;

/** A longer reason would make `close` throw, and the socket would stay open. */
function fitting(reason: string) {
  let bytes = 0;
  // Spreading splits by code point, so an emoji is kept or dropped as a whole. The sum goes on
  // growing past the limit, so no shorter sign can slip in after the first that did not fit.
  const signs = [...reason].filter((sign) => {
    const code = sign.codePointAt(0)!;
    bytes += code < 0x80 ? 1 : code < 0x800 ? 2 : code < 0x10000 ? 3 : 4;
    return bytes <= CLOSE_REASON_BYTES;
  });
  return signs.join('');
}

/** One attempt to find a counsellor for a question. It connects at once, and ends with its result. */
export class MatchingSocket {
  private static logTag = '';
  private socket?: Socket;
  private reconnectTimeout?: ReturnType<typeof setTimeout>;
  /**
   * Failed connections since the last opening, not over the whole attempt.
   */
  private reconnectAttempts = 0;
  private heartbeatTimer?: ReturnType<typeof setInterval>;
  private readonly HEARTBEAT_INTERVAL: number;
  private readonly RECONNECT_INTERVAL: number;
  private readonly MAX_RECONNECT_ATTEMPTS: number;

  /**
   * Connects before it returns, so an exception from `openSocket` reaches whoever creates the
   * object.
   */
  constructor(private readonly options: Options) {
    this.HEARTBEAT_INTERVAL = options.heartbeatInterval || 15_000;
    this.RECONNECT_INTERVAL = options.reconnectInterval || 5000;
    this.MAX_RECONNECT_ATTEMPTS = options.maxReconnectAttempts || 5;
    this.initSocket();
  }

  /** For good: nothing connects and nobody is called afterwards. */
  close(reason = '用户关闭连接') {
    this.stopHeartbeat();
    clearTimeout(this.reconnectTimeout);
    const { socket } = this;
    // Emptied before the close, so whatever the old connection reports from here on no longer
    // counts as current.
    this.socket = undefined;
    socket?.close(1000, fitting(reason));
  }

  /** The server learns of it from the close alone. */
  cancelMatch() {
    this.close('用户取消匹配');
  }

  private log(level: 'debug' | 'info' | 'warn' | 'error', ...items: unknown[]) {
    logger[level](MatchingSocket.logTag, ...items);
  }

  private initSocket() {
    const { userId = '' } = getTokenInfo();
    MatchingSocket.logTag = `[MatchingSocket:${userId}-${Date.now()}]`;
    const question = encodeURIComponent(this.options.questionId);
    const address = `${CONSULTANT_MATCH_WEBSOCKET_URL}/lumi-server/ws/match?questionId=${question}`;
    // Closing a socket that still connects raises an error too, which must not reconnect.
    const isCurrent = () => this.socket === socket;

    // The handlers compare with this constant, so none that asks `isCurrent` may run before
    // `openSocket` has returned.
    const socket: Socket = openSocket(address, {
      headers: {
        'lumi-userId': String(userId),
        'lumi-version': getVersionEnv('-'),
        'lumi-brand': getVersionInfoSync().brand,
      },
      onOpen: () => isCurrent() && this.handleOpen(),
      onText: (text) => isCurrent() && this.handleMessage(text),
      onError: (event) => {
        if (isCurrent()) this.handleReconnect();
        this.log('error', 'WebSocket error', event);
      },
      // A close by itself does not reconnect; only an error does.
      onClose: ({ code, reason }) => {
        if (isCurrent()) this.stopHeartbeat();
        this.log('info', `WebSocket 连接已断开 - code: ${code}, reason: ${reason}`);
      },
    });
    this.socket = socket;
  }

  private handleOpen() {
    this.reconnectAttempts = 0;
    clearTimeout(this.reconnectTimeout);
    this.startHeartbeat();
    this.log('info', 'WebSocket 连接已建立');
  }

  /** Giving up is told to nobody: the attempt's own countdown ends it. */
  private handleReconnect() {
    if (this.reconnectAttempts >= this.MAX_RECONNECT_ATTEMPTS)
      return this.log('error', '达到最大重连次数，停止重连');
    // Several errors during one pause leave a single reconnect, timed from the last of them, yet
    // each uses up an attempt.
    clearTimeout(this.reconnectTimeout);
    this.reconnectAttempts += 1;
    this.log('info', `尝试重连：第 ${this.reconnectAttempts} 次`);
    this.reconnectTimeout = setTimeout(() => this.initSocket(), this.RECONNECT_INTERVAL);
  }

  private handleMessage(text: string) {
    const message = this.decode(text);
    if (!message) return;
    this.log('debug', '解析消息成功 message:', message);

    const { type, data } = message;
    if (type === MatchMessageType.HEARTBEAT) this.log('debug', '收到心跳响应:', data);
    else if (type === MatchMessageType.LIVE_QUESTION_INFO) {
      this.log('info', '连接成功:', data);
      this.options.orderSuccessCb(data);
    } else if (type === MatchMessageType.MATCH_SUCCESS) {
      // The callback comes first, while the socket is still current; the close then shuts out any
      // later frame.
      this.options.successCb(data);
      this.close('匹配成功');
    } else if (type === MatchMessageType.MATCH_FAILED || type === MatchMessageType.MATCH_TIMEOUT) {
      this.options.failCb(data);
      // The callback has received the full reason, while the close gets it cut to size. A missing
      // or empty one is replaced by the default text.
      this.close(String(data.reason || '匹配失败或者超时'));
    } else this.log('warn', '未知消息类型:', message);
  }

  /** The server's `data` is JSON text inside the JSON of the frame. */
  private decode(text: string) {
    try {
      const { type, data } = JSON.parse(text);
      // JSON.parse would turn null into null, and Object that into an empty object, so a frame
      // without a result would pass as a match.
      if (typeof data !== 'string') throw new Error('The data is no text.');
      // Object turns the text "null" into an empty object, so that reading a field such as
      // `reason` does not throw.
      return { type, data: Object(JSON.parse(data)) };
    } catch (error) {
      this.log('error', '消息解析失败:', error);
      return undefined;
    }
  }

  private startHeartbeat() {
    // An opening after a reconnect may find the old timer still running, and two would double the
    // beats.
    clearInterval(this.heartbeatTimer);
    this.log('info', `启动心跳检测 - 间隔: ${this.HEARTBEAT_INTERVAL}ms`);
    this.heartbeatTimer = setInterval(() => {
      // Skips this beat but leaves the timer running, as a reconnect may be on its way.
      if (!this.socket?.isOpen) return this.log('warn', '心跳检测时发现连接已断开');
      this.socket.send(
        JSON.stringify({ type: MatchMessageType.HEARTBEAT, data: { state: 'ping' } }),
      );
      this.log('debug', '发送心跳');
    }, this.HEARTBEAT_INTERVAL);
  }

  private stopHeartbeat() {
    // Called from both the close event and `close`, so it has to bear a second call.
    if (this.heartbeatTimer === undefined) return;
    clearInterval(this.heartbeatTimer);
    this.heartbeatTimer = undefined;
    this.log('debug', '停止心跳检测');
  }
}
