/*
 * Opens the counsellors' rule and feedback pages in the web view screen. The addresses are put
 * together from the settings at the moment of the call, and all go through `openWebPage`.
 */
import { navigate } from '#/navigation/service';
import { settings } from '#/shell/settings';

/**
 * Expects a plain address: it is encoded here, and one encoded before would be encoded twice.
 */
export const openWebPage = (address: string, title: string) =>
  navigate('WebViewContainer', { uri: encodeURIComponent(address), title });

export const openManagementRules = () =>
  openWebPage(`${settings.STATIC_PAGE_HOST}/app-h5/management.html`, '管理规范');

export const openFeedbackPage = () =>
  openWebPage(`${settings.STATIC_PAGE_HOST}/app-h5/feedback.html`, '问题反馈');

export const openTransformRules = () =>
  openWebPage(`${settings.STATIC_PAGE_HOST}/app-h5/transformRule.html`, '贡献值-收益转化规则');

export const openLevelRules = () =>
  openWebPage(`${settings.LEVEL_PAGE_HOST}/h5/levelRule.html`, '等级规则');
