/**
 * Everything behind the first page, in one piece: `Splash` draws without it and fetches it
 * meanwhile. Nothing here may start anything by being loaded: the user may not have agreed yet.
 */
export { default as App } from './App';
export { preparePage } from './pages';
export * from './startUp';
