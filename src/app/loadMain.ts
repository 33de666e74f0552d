export type Main = typeof import('./main');

let arrived: (main: Main) => void;

/** Resolves once the application's code is there, however many attempts that takes. */
export const mainLoaded = new Promise<Main>((resolve) => {
  arrived = resolve;
});

/** Rejects when the code cannot be fetched; call it again then. */
export const loadMain = async () => arrived(await import('./main'));
