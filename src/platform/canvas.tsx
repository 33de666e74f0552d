/*
 * Paints pictures out of sight by sending their steps to a canvas inside a hidden web view.
 * `loadPage` builds one HTML page for a set of fonts, `paint` files an order under a number and
 * sends it once the page has told that it is ready, and `hear` settles the order that a reply
 * names. Orders stay in the map until they are answered, so a web view that takes over from an
 * ended one gets them again.
 */
import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';
import { loadAsync } from 'expo-font';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import type { Canvas, CanvasFonts, CanvasPicture } from './canvas.types';

/** Only a web view has a canvas that draws while nobody sees it. */
const pageWith = (fontFaces: string) => `<!doctype html>
<style>${fontFaces}</style>
<script>
  const tell = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message));
  function paint(id, { steps, width, height, ratio }) {
    try {
      const canvas = document.createElement('canvas');
      canvas.width = Math.round(width * ratio);
      canvas.height = Math.round(height * ratio);
      const context = canvas.getContext('2d', { willReadFrequently: true });
      context.scale(ratio, ratio);
      for (const [name, ...values] of steps) {
        if (typeof context[name] === 'function') context[name](...values);
        else context[name] = values[0];
      }
      tell({ id, picture: canvas.toDataURL() });
    } catch (error) {
      tell({ id, error: String(error) });
    }
  }
  const faces = [...document.fonts].map((face) => face.load());
  Promise.allSettled(faces).then(() => tell({ ready: true }));
</script>`;

async function fontFace([family, source]: [string, CanvasFonts[string]]) {
  // The source has to be a module number, as `require` gives it. The font then travels inside the
  // page as base64, so the web view has no file to open.
  const { localUri } = await Asset.fromModule(source as number).downloadAsync();
  if (!localUri) throw new Error(`The font ${family} is missing`);
  const data = await new File(localUri).base64();
  return `@font-face { font-family: "${family}"; src: url("data:font/otf;base64,${data}"); }`;
}

async function makePage(fonts: CanvasFonts) {
  await loadAsync(fonts);
  const faces = await Promise.all(Object.entries(fonts).map(fontFace));
  return pageWith(faces.join('\n'));
}

const pages = new Map<CanvasFonts, Promise<string>>();

function loadPage(fonts: CanvasFonts) {
  // Found by the object itself, not by its content: an equal but new object builds another page.
  const page = pages.get(fonts) ?? makePage(fonts);
  pages.set(fonts, page);
  // A failed page is forgotten, so the next call tries again instead of getting the same
  // rejection.
  page.catch(() => pages.delete(fonts));
  return page;
}

interface Order {
  picture: CanvasPicture;
  resolve(picture: string): void;
  reject(error: Error): void;
}

export function useCanvas(fonts: CanvasFonts): Canvas {
  const view = useRef<WebView>(null);
  const isReady = useRef(false);
  const orders = useRef(new Map<number, Order>()).current;
  const count = useRef(0);
  const [html, setHtml] = useState<string>();
  /** A web view that the system has ended needs a successor. */
  const [life, setLife] = useState(0);

  useEffect(() => {
    loadPage(fonts).then(setHtml, (error) => console.warn('Canvas', error));
  }, []);

  function send(id: number, { picture }: Order) {
    // As JSON the picture is a literal that the script can read directly.
    view.current?.injectJavaScript(`paint(${id}, ${JSON.stringify(picture)}); true;`);
  }

  function hear(text: string) {
    const { ready, id, picture, error } = JSON.parse(text);
    if (ready) {
      isReady.current = true;
      for (const [id, order] of orders) send(id, order);
      return;
    }
    const order = orders.get(id);
    // Taken out before it is settled, so a second reply with this number finds nothing and does
    // nothing.
    orders.delete(id);
    if (picture) order?.resolve(picture);
    else order?.reject(new Error(error));
  }

  function startAgain() {
    // Until the successor reports, new orders only wait in the map; its message then sends them
    // along with the unanswered ones.
    isReady.current = false;
    setLife((lives) => lives + 1);
  }

  return {
    view: html && (
      <View style={styles.unseen} pointerEvents="none" accessibilityElementsHidden>
        <WebView
          key={life}
          ref={view}
          source={{ html }}
          originWhitelist={[]}
          onMessage={({ nativeEvent }) => hear(nativeEvent.data)}
          onContentProcessDidTerminate={startAgain}
          onRenderProcessGone={startAgain}
        />
      </View>
    ),
    async paint(picture) {
      // This also brings up the web view when the load at mounting has failed. If it fails again,
      // `paint` rejects.
      setHtml(await loadPage(fonts));
      return new Promise((resolve, reject) => {
        const order = { picture, resolve, reject };
        const id = ++count.current;
        // Filed first: the first order, number 1, may come before the page is ready, and `hear`
        // then sends it from the map.
        orders.set(id, order);
        if (isReady.current) send(id, order);
      });
    },
  };
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0 },
});
