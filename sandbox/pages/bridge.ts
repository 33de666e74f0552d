/*
 * Builds the page on which the messages to the application can be tried out. The markup is mostly
 * empty frames: /bridge.js fills in the buttons, the address, the answers and the target of the
 * untrusted link, finding them by id. It reads the form through the field names type and data, so
 * ids and names have to change in both places. The script comes last, after the elements it looks
 * up.
 */
import { page } from './frame';

/**
 * The answers are fixed over the bottom of the page and grow to 32vh at most; the body's bottom
 * padding of 36vh plus 24px lets the last rows scroll clear of them. The hint in the answers box
 * hangs on :empty, so it goes when the first answer is added, and even a space inside that div in
 * the markup could hide it.
 */
const style = `
  section { margin: 16px 0; border-radius: 16px; background: #fff; overflow: hidden; }
  h2 { margin: 24px 0 8px; font-size: 14px; color: #7b7b8c; }
  .row { display: flex; align-items: center; width: 100%; min-height: 52px; padding: 8px 16px; border: 0; border-bottom: 1px solid #f0f0f5; color: inherit; background: none; font: inherit; line-height: 1.4; text-align: left; text-decoration: none; cursor: pointer; }
  .row:last-child { border-bottom: 0; }
  .row:active { background: #f4f3f9; }
  .row code { margin-left: auto; padding-left: 12px; color: #9a9aab; font-size: 12px; text-align: right; }
  form { padding: 16px; }
  input, textarea { display: block; width: 100%; margin-bottom: 10px; padding: 10px 12px; border: 0; border-radius: 12px; color: inherit; background: #7174ad14; font: 13px/1.5 ui-monospace, monospace; }
  textarea { height: 76px; resize: vertical; }
  form button { width: 100%; height: 44px; border: 0; border-radius: 22px; color: #fff; background: #7642eb; font: 600 15px system-ui, sans-serif; }
  body { padding-bottom: calc(36vh + 24px); }
  #answers { position: fixed; z-index: 1; right: 12px; bottom: calc(12px + var(--lumi-inset-bottom, 0px)); left: 12px; max-width: 616px; max-height: 32vh; margin: 0 auto; padding: 12px 16px; border-radius: 16px; color: #f4f3f9; background: #212036; overflow: auto; box-shadow: 0 8px 24px #19182233; font: 12px/1.6 ui-monospace, monospace; }
  #answers:empty::before { content: "回答会显示在这里"; color: #8f8ea6; }
  #answers div + div { margin-top: 8px; padding-top: 8px; border-top: 1px solid #ffffff12; }
  #answers b { color: #c9b6ff; }
  #answers pre { margin: 0; font: inherit; white-space: pre-wrap; overflow-wrap: anywhere; }
  audio, #answers img { display: block; max-width: 100%; margin-top: 8px; }
`;

/** Sends every message that the application understands, and prints what it answers. */
export const bridge = () =>
  page(
    '页面与应用',
    `<style>${style}</style>
    <p class="note">点一下，向应用发送消息。地址：<span id="address"></span></p>
    <div id="answers" role="log"></div>
    <div id="messages"></div>
    <h2>自己写一条</h2>
    <section><form>
      <input name="type" required placeholder="type" aria-label="type">
      <textarea name="data" placeholder="{ }" aria-label="data"></textarea>
      <button>发送</button>
    </form></section>
    <h2>去别的页面</h2>
    <section>
      <a class="row" href="/xieyi.html">用户协议</a>
      <a class="row" id="untrusted">同一页，来自不受信任的地址</a>
      <a class="row" href="alipays://platformapi/startapp">打开支付宝</a>
    </section>
    <script src="/bridge.js"></script>`,
  );
