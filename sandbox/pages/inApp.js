/**
 * Ties a page to the application around it. A phone's web view does all of this by itself; a frame
 * in a browser cannot look into the page, nor decide where it goes.
 */
(() => {
  if (window.ReactNativeWebView || window.parent === window) return;
  let app;
  try {
    app = JSON.parse(window.name).lumiApp;
  } catch {
    return; // Somebody else's frame.
  }

  const tell = (message) => window.parent.postMessage(message, app.origin);
  const report = () => tell({ lumiPage: 'shown', title: document.title });

  window.is_rn = true;
  window.__isLumiApp__ = true;
  window.ReactNativeWebView = { postMessage: tell };
  document.documentElement.style.setProperty('--lumi-inset-top', `${app.top}px`);
  document.documentElement.style.setProperty('--lumi-inset-bottom', `${app.bottom}px`);

  report();
  new MutationObserver(report).observe(document.querySelector('title'), { childList: true });

  document.addEventListener('click', (event) => {
    const link = event.target.closest?.('a[href]');
    if (!link || event.defaultPrevented || link.getAttribute('href').startsWith('#')) return;
    event.preventDefault();
    tell({ lumiPage: 'open', address: link.href });
  });

  // An Escape that drops a half-written word of an input method is none for the application. Only
  // its press tells so, as src/platform/backKey.web.ts explains.
  let choosingText = false;
  const hearKey = (name, hear) => window.addEventListener(name, hear, true);
  hearKey('keydown', ({ key, keyCode, isComposing, repeat }) => {
    if (repeat || (key !== 'Escape' && key !== 'Process')) return;
    choosingText = isComposing || keyCode === 229;
  });
  hearKey('keyup', ({ key }) => {
    if (key !== 'Escape') return;
    if (!choosingText) tell({ lumiPage: 'backKey' });
    choosingText = false;
  });
})();
