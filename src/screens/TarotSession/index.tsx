import { ReadingScreen } from '#/features/conversation/reading/ReadingScreen';
import { tarotSetup } from '#/features/conversation/reading/setup';

/** A conversation with a master of cards, charts or birth charts. */
export default function TarotSession() {
  return <ReadingScreen setupOf={tarotSetup} />;
}
