import type { Params } from '#/shell/contract';

/** The body of every backend reply. A refusal is an answer, not a failure. */
export type ApiEnvelope<Content = unknown> = {
  /** The server's sentence for the user when it refuses. */
  errorMsg?: string;
  /** Why it refused; 16: the psychology-test session has expired. */
  code?: number;
} & ({ success: true; content: Content } | { success: false; content?: null });

export interface RequestConfig {
  headers?: Record<string, string>;
  /** A failure of this call is not shown to the user. */
  quiet?: boolean;
  timeout?: number;
}

export interface RequestOptions {
  /** As the backend's areas know it; paths without an area get "/lumi-server" in front. */
  path: string;
  /** GET when absent; any letter case. */
  method?: string;
  /** The JSON body. */
  data?: object;
  /** The query. */
  params?: Params;
  config?: RequestConfig;
}

/** Why an unwrapped call gave no content. */
export interface ApiError {
  code?: number;
  errorMsg: string;
  message: string;
}

/** A request that brought no usable reply. */
export interface TransportError extends Error {
  /** "ECONNABORTED" when the time ran out. */
  code?: string;
  /** Only when the server answered with an error status. */
  response?: { status: number; data: unknown };
  /** Neither headers nor body: errors end in logs and crash reports, where no secret may go. */
  config: { url: string; method: string };
}
