/** What `window.phone` reaches inside the application. */
export interface Connection {
  open(route: string, params?: object): unknown;
  invoke(key: string, ...args: unknown[]): unknown;
  /** Makes the page throw while it draws. */
  crash(): void;
}

let connect: (connection: Connection) => void;

/** Resolves once the application stands, so that `phone.open()` may be called right after the start. */
export const connected = new Promise<Connection>((resolve) => {
  connect = resolve;
});

/** The application hands in its navigation and its command bus when they are ready. */
export const connectPhone = (connection: Connection) => connect(connection);
