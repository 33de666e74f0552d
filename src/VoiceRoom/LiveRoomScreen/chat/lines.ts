/*
 * Sorts a room message into the kind of line that the chat draws, or undefined if it has none.
 */
import type { CenterData, RoomMessage } from '#/features/room/types';
import type { Wording } from '#/lib/wording';

/** What a message has to show. */
type Line =
  | { kind: 'text' | 'event' | 'pill' | 'notice' | 'error'; text: string }
  | { kind: 'seated' }
  | { kind: 'tool'; label: string; content: CenterData };

/**
 * Records come from outside, so anything but a string gives no line instead of reaching a text
 * view.
 */
const words = (kind: Extract<Line, { text: string }>['kind'], text: unknown) =>
  typeof text === 'string' ? { kind, text } : undefined;

export function lineOf(
  { msg, text, content }: RoomMessage,
  { comment }: Wording,
): Line | undefined {
  // Content wins over the message's type. Its label is the tool's skill, else the tarot wording,
  // else 图片.
  if (content) {
    const label = content.tool?.skill ?? (content.taluo ? `${comment.tarot}抽牌` : '图片');
    return { kind: 'tool', label, content };
  }
  switch (msg?.type) {
    case 'text':
      return words('text', msg.ext?.text);
    case 'join':
    case 'event':
      return words('event', msg.ext?.text);
    case 'linearGradient':
      return words('pill', msg.ext?.text);
    case 'shang_mai':
      return { kind: 'seated' };
    case 'gongGao':
      // A notice takes the message's own text; the other worded kinds read ext.text.
      return words('notice', text);
    case 'error':
      return words('error', msg.ext?.text);
  }
}
