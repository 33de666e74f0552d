import { PopupType, type ShareOptions } from '#/features/sharing/options';
import { isRecord, parseJson, textOf } from '#/lib/json';
import type { PayType } from '#/shell/constants';

/** What a page asks for, with the data it sends; the answers are in `Reply`. */
interface Message {
  type: string;
  data: Record<string, unknown>;
}

export interface PaymentWish {
  skuId?: number | string | null;
  method?: `${PayType}` | '' | null;
  extraParams?: object | null;
}

/** What the page puts at the right end of the bar; the parameters of a share icon are share options. */
export interface RightData {
  type?: string;
  params?: unknown;
}

export interface Reply {
  type: string;
  payload?: unknown;
}

/** Pages send JSON text; text of any other kind is nobody's message. */
export function readMessage(raw: unknown): Message | undefined {
  const message = typeof raw === 'string' ? parseJson(raw) : raw;
  if (!isRecord(message)) return undefined;
  return { type: String(message.type), data: isRecord(message.data) ? message.data : {} };
}

/** What a page wants to have shared. Whatever it has got wrong is left out. */
export function readShareOptions(params: unknown): ShareOptions {
  const { type, posterUrl, shareContent, targetPage, hideTypes, scene } = isRecord(params)
    ? params
    : {};
  return {
    type: type === PopupType.IMAGE ? type : PopupType.LINK,
    posterUrl: textOf(posterUrl),
    shareContent: textOf(shareContent),
    targetPage: isRecord(targetPage) ? targetPage : undefined,
    hideTypes: Array.isArray(hideTypes) ? hideTypes : undefined,
    scene: textOf(scene),
  };
}

const credentials = new Set(['imToken', 'userToken']);

/** A copy without what lets somebody speak in the user's name, however deep it lies. */
export const withoutCredentials = <T extends object>(user: T): T =>
  JSON.parse(JSON.stringify(user, (key, value) => (credentials.has(key) ? undefined : value)));
