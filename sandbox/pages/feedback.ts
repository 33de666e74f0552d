import { page } from './frame';

const style = `
  textarea { width: 100%; height: 160px; padding: 14px 16px; border: 0; border-radius: 16px; color: inherit; background: #fff; font: inherit; resize: none; }
  button { width: 100%; height: 48px; margin-top: 16px; border: 0; border-radius: 24px; color: #fff; background: #7642eb; font: 600 16px system-ui, sans-serif; }
`;

/** Names the user that the address brings, and thanks for whatever is written. */
const script = `
  const name = new URLSearchParams(location.search).get('nickname');
  if (name) document.querySelector('.note').prepend(name + '，');
  document.querySelector('form').onsubmit = (event) => {
    event.preventDefault();
    event.target.outerHTML = '<p role="status">已经收到，谢谢你帮我们变得更好。</p>';
  };
`;

export const feedbackForm = (title: string, note: string) =>
  page(
    title,
    `<style>${style}</style>
    <p class="note">${note}</p>
    <form>
      <textarea required maxlength="500" aria-label="你的想法" placeholder="写下你的想法"></textarea>
      <button>提交</button>
    </form>
    <script>${script}</script>`,
  );

/** 吐槽: stands for the outside service that collects what people don't like. */
export const feedback = () => feedbackForm('吐槽一下', '哪里用着不顺手？说出来，我们会认真看。');
