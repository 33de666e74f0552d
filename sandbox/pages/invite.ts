/*
 * Draws the page behind a shared invitation, with a hidden form for the friend's phone number. The
 * script invite.js shows the form once it knows the inviter, and finds its places by the ids
 * `from` and `state` and the field name `phone`.
 */
import { page } from './frame';

const style = `<style>
  form { display: grid; gap: 12px; margin: 24px 0 12px; }
  form[hidden] { display: none; }
  input, button { height: 48px; padding: 0 20px; border: 0; border-radius: 24px; font: inherit; font-size: 16px; }
  button { background: #7642eb; color: #fff; font-weight: 600; cursor: pointer; }
</style>`;

/** Where a shared invitation leads. Its script fills in who sent it. */
export const invite = () =>
  page(
    '来领星图大礼包',
    `${style}
    <p id="from"></p>
    <form hidden>
      <input name="phone" type="tel" maxlength="11" placeholder="你的手机号" aria-label="你的手机号" required>
      <button>接受邀请</button>
    </form>
    <p id="state" role="status"></p>
    <script type="module" src="/invite.js"></script>`,
  );
