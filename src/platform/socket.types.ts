export interface SocketOptions {
  /** Of the opening handshake. A browser can send none: there they become values of the query. */
  headers?: Record<string, string>;
  /** A browser sends them percent-encoded. */
  protocols?: string[];
  onOpen?: () => void;
  onText?: (text: string) => void;
  onBytes?: (bytes: ArrayBuffer) => void;
  /** The connection broke or could not be made. Comes once at most, and `onClose` follows. */
  onError?: (event: unknown) => void;
  onClose?: (event: { code: number; reason: string }) => void;
}

export interface Socket {
  readonly isOpen: boolean;
  /** What is sent while the socket is not open is lost. */
  send(data: string | ArrayBuffer): void;
  /** The reason may be 123 bytes long. */
  close(code?: number, reason?: string): void;
}
