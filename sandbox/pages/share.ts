import { escaped } from '../pictures/kit';
import { page } from './frame';

const style = 'img { display: block; width: 100%; border-radius: 16px; background: #fff; }';

/** Anybody can write such a link, so only its path is taken, and only that of a shared picture. */
function sharedPicture(address: string) {
  const path = URL.parse(address, 'http://sandbox')?.pathname ?? '';
  return /^\/(files\/[\w-]+|pictures\/share\/live)\.(png|jpg|webp)$/.test(path) ? path : undefined;
}

/** Where a shared room or counsellor's page leads. */
export function share({ title, shareImg }: Record<string, string>) {
  const picture = sharedPicture(String(shareImg));
  return page(
    escaped(String(title || '澄观璐米')),
    `<style>${style}</style>
    <p class="note">来自澄观璐米的分享</p>
    ${picture ? `<img src="${picture}" alt="分享的页面">` : '<p>图片已失效，请打开澄观璐米查看。</p>'}`,
  );
}
