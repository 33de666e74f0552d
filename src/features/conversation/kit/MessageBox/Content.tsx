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

/** The words of a bubble, or the sign that they are on their way. */
export function Content({ blackStyle, content, isUser, isAiAnswer, masterType }: Props) {
  const look = lookOf(blackStyle);
  if (!isUser && blackStyle === 'yellow' && content === BIRTH_PLACEHOLDER) {
    return <BirthWaiting masterType={masterType} />;
  }
  if (!content) return <LoadingDot blackStyle={blackStyle} />;

  const named = (piece: string, index: number) =>
    index % 2 ? (
      <Text key={index} style={{ color: look.named }}>
        {piece}
      </Text>
    ) : (
      piece
    );
  return (
    <Text size={16} style={{ color: isUser ? look.userText : look.text }}>
      {isUser ? content : content.split(NAMED).map(named)}
      {isAiAnswer && <LoadingDot inline blackStyle={blackStyle} marginHorizontal={size(2)} />}
    </Text>
  );
}
