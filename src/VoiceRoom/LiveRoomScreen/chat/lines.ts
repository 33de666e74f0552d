import type { CenterData, RoomMessage } from '#/features/room/types';
import { isRecord, textOf } from '#/lib/json';
import type { Wording } from '#/lib/wording';

/** What a message has to show. Everything in it is fit to be drawn. */
type Line =
  | { kind: 'text' | 'event' | 'pill' | 'notice' | 'error'; text: string }
  | { kind: 'seated' }
  | { kind: 'tool'; label: string; content: CenterData };

type Fields = Record<string, unknown>;

const fieldsOf = (value: unknown) => (isRecord(value) ? value : {});

const words = (kind: Extract<Line, { text: string }>['kind'], text: unknown) =>
  typeof text === 'string' ? { kind, text } : undefined;

const tool = (label: string, content: Fields): Line => ({
  kind: 'tool',
  label,
  content: content as CenterData,
});

function profiles({ data, tool: sent, profilesCount }: Fields, fallback: string) {
  if (!Array.isArray(data) || !data.every(isRecord)) return;
  return tool(textOf(fieldsOf(sent).skill) || fallback, {
    dangAn: data,
    tool: isRecord(sent) ? sent : undefined,
    profilesCount: typeof profilesCount === 'number' ? profilesCount : undefined,
  });
}

function cards({ data, tool: sent }: Fields, label: string) {
  // Unknown cards stay as gaps, so that the others keep their places in the spread.
  const hasKnown = Array.isArray(data) && data.some((card) => textOf(fieldsOf(card).src));
  if (hasKnown) return tool(label, { taluo: data, tool: sent });
}

export const senderName = (message: RoomMessage) => textOf(message.fromNick) ?? '';

/** Any member can send anything: what is not as it should be has no line. */
export function lineOf(
  message: RoomMessage,
  { comment }: Wording,
  isOwn: boolean,
): Line | undefined {
  const msg = fieldsOf(message.msg);
  const ext = fieldsOf(msg.ext);
  switch (msg.type) {
    case 'text':
      return words('text', ext.text);
    case 'join':
    case 'event':
      return words('event', ext.text);
    case 'linearGradient':
      return words('pill', ext.text);
    case 'shang_mai':
      return { kind: 'seated' };
    case 'gongGao':
      return words('notice', message.text);
    case 'error':
      return words('error', ext.text);
    case 'img': {
      const tupian = textOf(isOwn ? ext.path : ext.url);
      return tupian ? tool('图片', { tupian }) : undefined;
    }
    case 'shengchen':
      return profiles(ext, comment.sizhuBirthday);
    case 'pan-xing':
      return profiles(ext, comment.astrology);
    case 'pan-he':
      return profiles(ext, comment.compatibility);
    case 'taluo':
      return cards(ext, `${comment.tarot}抽牌`);
  }
}
