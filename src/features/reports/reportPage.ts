import { navigate } from '#/navigation/service';
import { NUXT_H5_BASE_URL } from '#/shell/environment';

/** A report about one profile is read on the web. */
export const openReportPage = (uuid?: string | null, title?: string | null) =>
  navigate('WebViewContainer', {
    uri: encodeURI(`${NUXT_H5_BASE_URL}/m_horoscope_report?uuid=${uuid ?? ''}`),
    title: title || '报告详情',
  });
