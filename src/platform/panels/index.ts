/**
 * What the system of a phone draws over every application, played in a browser with plain DOM:
 * it must stand above open modals and work while the application itself is broken. Always reached
 * with `import()`, so that the first page does not wait for it.
 */
export { ask } from './ask';
export { showClosed } from './closed';
export { clearBanner, showBanner, showToast } from './notices';
