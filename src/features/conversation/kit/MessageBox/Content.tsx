import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { BIRTH_PLACEHOLDER } from '../../types';
import { BirthWaiting, LoadingDot } from '../loading';
import { lookOf } from '../look';
import type { Themed } from '../types';

interface Props extends Themed {
  content: string;
  isUser: boolean;
  isAiAnswer?: boolean;
  masterType?: number;
}

/** A name in corner brackets, also one whose end has not arrived yet. */
const NAMED = /(「[^」]*」?)/;

/** A short first line that is no sentence names the card or star that a paragraph is about. */
const HEADING = /^[^\n。！？]{1,24}[^\n。！？，：～~](?=\n)/;

/** The words of a bubble, or the sign that they are on their way. */
export function Content({ blackStyle, content, isUser, isAiAnswer, masterType }: Props) {
  const look = lookOf(blackStyle);
  if (!isUser && blackStyle === 'yellow' && content === BIRTH_PLACEHOLDER) {
    return <BirthWaiting masterType={masterType} />;
  }
  if (!content) return <LoadingDot blackStyle={blackStyle} />;

  // The history keeps a whole answer as one text.
  const paragraphs = content
    .split(/(\n\n)/)
    .map((text, index) => <Paragraph key={index} text={text} color={look.named} />);
  return (
    <Text size={16} style={{ color: isUser ? look.userText : look.text }}>
      {isUser ? content : paragraphs}
      {isAiAnswer && <LoadingDot inline blackStyle={blackStyle} marginHorizontal={size(2)} />}
    </Text>
  );
}

/** A master's text as it came, with its heading and its names set off. */
function Paragraph({ text, color }: { text: string; color: string }) {
  const [heading = ''] = HEADING.exec(text) ?? [];
  const pieces = text.slice(heading.length).split(NAMED);
  return (
    <>
      {heading !== '' && (
        <Text size={17} serif bold style={{ color }}>
          {heading}
        </Text>
      )}
      {pieces.map((piece, index) =>
        index % 2 ? (
          <Text key={index} style={{ color }}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </>
  );
}
