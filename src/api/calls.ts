import type { Params } from '#/shell/contract';
import { handleRequestWithMsg, request } from './request';
import type { ApiEnvelope, RequestConfig } from './types';

/**
 * What the wrappers of the backend's areas are made of. `get` and `post` answer the whole
 * envelope, and the caller looks at `success`. `getContent` and `postContent` answer what is in
 * it, and reject with the server's sentence when it refuses.
 */
export const get = <Content = unknown>(path: string, query?: object, config?: RequestConfig) =>
  request<Content>({ path, params: query as Params, config });

export const post = <Content = unknown>(path: string, body?: object, config?: RequestConfig) =>
  request<Content>({ path, method: 'POST', data: body, config });

export const getContent = <Content = unknown>(
  path: string,
  query?: object,
  config?: RequestConfig,
) => handleRequestWithMsg<Content>({ path, params: query as Params, config });

export const postContent = <Content = unknown>(path: string, body?: object) =>
  handleRequestWithMsg<Content>({ path, method: 'POST', data: body });

/** Stands in for a missing content only: false, 0 and "" are contents. */
export const contentOr = async <Content, Fallback>(
  reply: Promise<ApiEnvelope<Content>>,
  fallback: Fallback,
) => (await reply).content ?? fallback;

/** `request()` by the name that wrappers of older pages know. */
export const call = request;

/** Ids come as numbers from some services and as texts from others. */
export type Id = string | number;

/** A page of a longer list. */
export interface PageResult<Item> {
  records: Item[];
  hasNext: boolean;
}

/** How the newer lists are asked for; pages count from 1. */
export interface PageQuery {
  page: number;
  size: number;
}
