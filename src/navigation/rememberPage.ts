import { rootNavigationRef } from './service';

const frontPage = () => rootNavigationRef.isReady() && rootNavigationRef.getCurrentRoute()?.key;

/** For what answers a tap after a wait: tells whether the page of that tap is still in front. */
export function rememberPage() {
  const page = frontPage();
  return () => frontPage() === page;
}
