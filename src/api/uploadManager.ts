import { getDataSync, setDataSync } from '#/shell/storage';
import { uploadImgSimple } from './uploads';

export interface UploadResult {
  /** Of the local file. */
  path: string;
  /** Where it lies on the server. */
  url: string;
}

const CACHE_PREFIX = 'UPLOAD_CACHE_';

/**
 * Uploads a local picture once: pages start as soon as it is picked and ask for the whole list
 * again when it is sent, which then costs nothing.
 */
class Uploads {
  private readonly running = new Map<string, Promise<UploadResult>>();

  /** One after another; the first failure ends it. */
  async upload(paths: string[], fileBizType: number) {
    const results: UploadResult[] = [];
    for (const path of paths) results.push(await this.uploadSingle(path, fileBizType));
    return results;
  }

  async uploadSingle(path: string, fileBizType: number): Promise<UploadResult> {
    const running = this.running.get(path);
    if (running) return running;
    const url = this.getCachedUrl(path);
    if (url) return { path, url };

    const upload = this.performUpload(path, fileBizType);
    this.running.set(path, upload);
    try {
      return await upload;
    } finally {
      this.running.delete(path);
    }
  }

  /** Uploads in any case. */
  async performUpload(path: string, fileBizType: number): Promise<UploadResult> {
    const { success, content, errorMsg } = await uploadImgSimple(path, fileBizType);
    if (!success || !content) throw new Error(errorMsg || '上传失败，请重试');
    this.saveUrlToCache(path, content);
    return { path, url: content };
  }

  getCachedUrl(path: string): string | undefined {
    return getDataSync(CACHE_PREFIX + path) || undefined;
  }

  saveUrlToCache(path: string, url: string) {
    setDataSync(CACHE_PREFIX + path, url);
  }
}

export const UploadManager = new Uploads();
