import { parseJson } from '#/lib/json';
import { isIos } from '#/platform/device';
import type { HandlerData, Params } from './contract';
import { ENV } from './environment';
import { logger, type ShellLogEntry, writeAppLogger } from './logger';
import { mdRNEventEmitter, onChannelEvent } from './nativeModule';
import { reportBuryingPoint } from './owners';
import { showToast } from './toast';

/** The event with which binding a phone number reports its outcome, a boolean. */
export const BindPhoneResult = 'BindPhoneResult';

export type NativeShareRequest = {
  /** 1 a web link, 2 a picture. */
  shareType: 1 | 2;
  /** Where to: "wx", "wx_circle", "weibo", "qq" or "xiaohongshu". */
  type: string;
  title: string;
  webpageUrl?: string;
  desc?: string;
  /** The picture, or the link's thumbnail. */
  imageUrl: string;
};

/** An iPhone has the first two, an Android phone the others. */
export interface DeviceIdInfo {
  idfa?: string;
  idfv?: string;
  oaid?: string;
  vaid?: string;
  aaid?: string;
  androidId?: string;
  uuid?: string;
  imei?: string;
}

type Listener = (params: never) => void;

const ask = async <Result = unknown>(method: string, params: object = {}) =>
  (await mdRNEventEmitter.nativeMethod(method, params as Params)) as Result;

/** Writes the failure of an operation to the log and passes it on. */
async function logged<Result>(operation: string, call: () => Result): Promise<Awaited<Result>> {
  try {
    return await call();
  } catch (error) {
    logger.error(`Error calling ${operation}:`, error);
    throw error;
  }
}

function pick<Field extends string>(record: unknown, fields: Field[]) {
  const known = Object.entries(record ?? {}).filter(
    ([field, value]) => fields.includes(field as Field) && value !== undefined,
  );
  return Object.fromEntries(known) as Partial<Record<Field, string>>;
}

/** The shell's functions under names of our own, and the bus on which its events travel. */
export class NativeEventEmitterModule {
  private readonly listeners = new Map<string, Listener[]>();

  constructor() {
    onChannelEvent('onMessageFromNative', (message: HandlerData) => this.handleEvent(message));
    this.addListener('reportBuryingPoint', (text: string) => {
      const report = parseJson(text) as { event: string; params?: Params } | null | undefined;
      if (report) reportBuryingPoint(report.event, report.params);
    });
  }

  sayHello(params: object) {
    return logged('sayHello', () => ask('sayHello', params));
  }

  /** The number the carrier knows this phone by; empty when one-click login is not possible. */
  getLocalPhoneNumberInfo() {
    return ask<{ number: string; protocolUrl: string; protocolName: string }>(
      'oneClickPreGetPhone',
    );
  }

  getLocalPhoneNumberToken() {
    return logged('getLocalPhoneNumberToken', () => ask<{ token: string }>('oneClickLoginAuth'));
  }

  wxLoginMethod() {
    return ask<{ code: string }>('wxLogin');
  }

  async initSdk() {
    await ask('initSdk', { env: ENV });
  }

  async getCurrentNetworkState() {
    await ask('getCurrentNetworkState');
  }

  async didLoadSplashPage() {
    await ask('didLoadSplashPage');
  }

  getCAIDParams() {
    return logged('getCAID', () => ask<Params>('getCAID'));
  }

  /** The advertising and device ids. What the shell does not tell is missing; never fails. */
  async getDeviceInfo(): Promise<DeviceIdInfo> {
    const info: DeviceIdInfo = {};
    try {
      if (isIos) {
        Object.assign(info, pick(await ask('getIDFA'), ['idfa']));
        Object.assign(info, pick(await ask('getIDFV'), ['idfv']));
      } else {
        const ids = await ask('getOa');
        Object.assign(info, pick(ids, ['oaid', 'vaid', 'aaid', 'androidId', 'uuid']));
        info.imei = await ask<string>('getImei');
      }
    } catch (error) {
      console.error('获取设备信息出错:', error);
    }
    return info;
  }

  setIntSync(key: string, value: number) {
    return mdRNEventEmitter.writeInt(key, value);
  }

  getIntSync(key: string) {
    return mdRNEventEmitter.readInt(key, 0);
  }

  setDoubleSync(key: string, value: number) {
    return mdRNEventEmitter.writeDouble(key, value);
  }

  getDoubleSync(key: string) {
    return mdRNEventEmitter.readDouble(key, 0);
  }

  setStringSync(key: string, value: string) {
    return mdRNEventEmitter.writeString(key, value);
  }

  getStringSync(key: string) {
    return mdRNEventEmitter.readString(key, '');
  }

  /** WeChat Pay; `errCode` 0 is paid. */
  requestPayment(order: {
    partnerId: string;
    timeStamp: string | number;
    prepayId: string;
    packageValue: string;
    nonceStr: string;
    sign: string;
  }) {
    return logged('requestPayment', () =>
      ask<{ errCode: number; errMsg?: string }>('wxPay', order),
    );
  }

  /** `resultStatus` "9000" is paid. */
  requestAlipayPayment(order: { orderString: string }) {
    return logged('requestAlipayPayment', () =>
      ask<{ resultStatus: string; memo?: string }>('alipayPay', order),
    );
  }

  /** Spelt as its callers have always known it. */
  getAppVeriosnSync() {
    try {
      return mdRNEventEmitter.getAppParameter();
    } catch (error) {
      logger.error('Error calling getAppVeriosnSync:', error);
      throw error;
    }
  }

  imSwitchToTabSync() {
    mdRNEventEmitter.imSwitchToTabSync();
  }

  async saveImgToAlbum(params: { imageUrl: string }) {
    try {
      const result = await ask<{ code?: number } | undefined>('saveImg', params);
      if (result?.code === 0) showToast('保存至相册成功');
      return result;
    } catch (error) {
      logger.warn('Error calling saveImgToAlbum:', error);
      throw error;
    }
  }

  share(request: NativeShareRequest) {
    return logged('share', () => ask('share', request));
  }

  getAppleIDCode() {
    return logged('getAppleIDCode', () => ask<{ token: string }>('appleIDLogin'));
  }

  writeAppLogger(entry: ShellLogEntry) {
    return writeAppLogger(entry);
  }

  /** Sends the shell's log file to the makers. */
  uploadNativeLog() {
    return ask('uploadNativeLogWithResolve');
  }

  /** The same for those who only do it in passing: it never fails. */
  async uploadAppLogger() {
    try {
      return await this.uploadNativeLog();
    } catch {
      return {};
    }
  }

  isWXAppInstalled() {
    return logged('isWXAppInstalled', async () => {
      const result = await ask<{ isWXAppInstalled?: boolean } | undefined>(
        'isWXAppInstalledWithResolve',
      );
      return result?.isWXAppInstalled ?? false;
    });
  }

  /** Returns what ends the subscription. A callback is called once however often it was added. */
  addListener<Payload>(name: string, callback: (params: Payload) => void) {
    const listener = callback as Listener;
    const list = this.listeners.get(name) ?? [];
    if (!list.includes(listener)) this.listeners.set(name, [...list, listener]);

    let subscribed = true;
    return () => {
      if (!subscribed) return;
      subscribed = false;
      const left = this.listeners.get(name) ?? [];
      this.listeners.set(
        name,
        left.filter((other) => other !== listener),
      );
    };
  }

  /** Removes every subscriber of the name, whoever added it. */
  clearListener(name: string) {
    this.listeners.delete(name);
  }

  /** Delivers a message now. Lists are replaced, never changed, so subscribers may leave meanwhile. */
  handleEvent({ method, params }: HandlerData) {
    for (const listener of this.listeners.get(method) ?? []) listener(params as never);
  }
}

export default new NativeEventEmitterModule();
