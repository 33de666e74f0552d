import { getDataSync, removeDataSync, setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';

const STORAGE_KEY = 'debug_custom_headers';

function parseHeaders(text: string): Record<string, string> {
  const headers = JSON.parse(text);
  if (typeof headers !== 'object' || headers === null || Array.isArray(headers)) {
    throw new TypeError('Headers are a record of names and values');
  }
  // Throws for what cannot be sent: one such name would fail every request from then on.
  new Headers(headers);
  return headers;
}

/** Headers typed on the debug page. Development builds lay them over those of every request. */
export class DebugHeadersManager {
  private static instance?: DebugHeadersManager;

  static getInstance() {
    DebugHeadersManager.instance ??= new DebugHeadersManager();
    return DebugHeadersManager.instance;
  }

  customHeaders: Record<string, string> = {};

  constructor() {
    this.loadHeaders();
  }

  loadHeaders() {
    const stored = getDataSync(STORAGE_KEY);
    if (!stored) return;
    try {
      this.customHeaders = parseHeaders(stored);
    } catch (error) {
      console.error('加载debug headers失败:', error);
    }
  }

  /** Whether the text was understood and is in force now. */
  saveHeaders(text: string) {
    try {
      this.customHeaders = parseHeaders(text);
    } catch {
      showToast('Headers格式错误，请输入有效的JSON');
      return false;
    }
    setDataSync(STORAGE_KEY, text);
    showToast('Headers设置已保存');
    return true;
  }

  getCustomHeaders() {
    return this.customHeaders;
  }

  async clearHeaders() {
    this.customHeaders = {};
    removeDataSync(STORAGE_KEY);
    showToast('自定义Headers已清除');
  }

  applyToClient(client: { headerHooks: ((headers: Headers) => void)[] }) {
    client.headerHooks.push((headers) => {
      for (const [name, value] of Object.entries(this.customHeaders)) headers.set(name, value);
    });
  }
}
