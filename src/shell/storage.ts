import { mdRNEventEmitter } from './nativeModule';

/** The shell's key-value store. It holds text only; a missing key and an empty text are the same. */

/** Records are turned into JSON by their owners. */
export function setDataSync(key: string, value: string | number | boolean): boolean {
  try {
    return mdRNEventEmitter.writeString(key, String(value));
  } catch (error) {
    console.error('存储数据失败: ', error);
    return false;
  }
}

export function getDataSync(key: string): string {
  try {
    return mdRNEventEmitter.readString(key, '');
  } catch (error) {
    console.error('获取数据失败222: ', error);
    return '';
  }
}

export function removeDataSync(key: string): boolean {
  try {
    return mdRNEventEmitter.writeString(key, '');
  } catch (error) {
    console.error('删除数据失败: ', error);
    return false;
  }
}
