/*
 * Builds the markup of the payment page, which /alipay.js brings to life through the element ids.
 * The script stands last because it looks the elements up as it runs, and the pay button stays
 * hidden until the script has placed the order.
 */
import { page } from './frame';

const style = `
  body { padding-top: max(16px, var(--lumi-inset-top, 0px)); text-align: center; }
  h1 { font: 600 17px/44px system-ui, sans-serif; }
  #back { position: absolute; top: max(16px, var(--lumi-inset-top, 0px)); left: 12px; height: 44px; padding: 0 8px; border: 0; color: #7642eb; background: none; font: inherit; }
  #price { margin: 8px 0 24px; font: 700 40px/1.2 system-ui, sans-serif; }
  #state { color: #7b7b8c; }
  #pay { width: 100%; height: 48px; margin-top: 24px; border: 0; border-radius: 24px; color: #fff; background: #1677ff; font: 600 16px system-ui, sans-serif; }
  button:disabled { opacity: .5; }
`;

export const alipay = () =>
  page(
    '支付宝支付',
    `<style>${style}</style>
    <button id="back">返回</button>
    <p id="goods"></p>
    <p id="price"></p>
    <p id="state" role="status">正在下单…</p>
    <button id="pay" hidden>确认付款</button>
    <script src="/alipay.js"></script>`,
  );
