import { NUXT_H5_BASE_URL } from '#/shell/environment';

/** The web page that shows an uploaded screenshot under a title. */
export const pictureLink = (picture: string, title: string) =>
  `${NUXT_H5_BASE_URL}/m_share?shareImg=${encodeURIComponent(picture)}&title=${encodeURIComponent(title)}`;
