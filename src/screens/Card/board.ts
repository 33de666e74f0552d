import { cardPicture, type TarotCard } from '#/features/tarot/deck';
import type { Landing } from '#/features/tarot/FlyingCard';
import type { SpreadPosition, spreadOf } from '#/features/tarot/spreads';
import { size } from '#/platform/windowSize';

/** A position of the spread as it lies on this screen, in points. */
export interface Slot extends Pick<SpreadPosition, 'name' | 'fontPosition'> {
  x: number;
  y: number;
  width: number;
  height: number;
  /** Below 1 on a small screen: number and label shrink with the card. */
  scale: number;
  /** Within its border. */
  inside: Landing;
  /** The face of the hand's card for it; a position without a card stays empty. */
  backUrl?: string;
}

export const BORDER = 2;
/** Where the page's title ends, in design units. */
const TITLE = 152;
/** On a short screen the title moves up beside the back arrow, and leaves its room to the spread. */
export const titleLift = (screenHeight: number) => (screenHeight < size(700) ? 48 : 0);
/** The tip stands right above the wheel's cards, which on a small screen are wider than all else. */
export const tip = { bottom: 120 + size(96), height: size(44) };
/** How far a label reaches over its card. */
const LABEL = 24;

/**
 * Lays the spread as it was designed, for a screen 812 high. On a shorter one the spread moves up,
 * and becomes smaller where even that is not enough.
 */
export function layBoard(
  { positions, cardSize }: Pick<ReturnType<typeof spreadOf>, 'positions' | 'cardSize'>,
  hand: readonly TarotCard[],
  screenHeight: number,
): Slot[] {
  const places = positions.map(({ left, top }) => ({ left: left / 2, top: top / 2 }));
  const label = (side: SpreadPosition['fontPosition']) =>
    positions.some(({ fontPosition }) => fontPosition === side) ? LABEL : 0;
  const top = Math.min(...places.map((place) => place.top)) - label('top');
  const bottom = Math.max(...places.map((place) => place.top)) + cardSize.height + label('bottom');

  const lowest = (screenHeight - tip.bottom - tip.height) / size(1);
  const scale = Math.min(
    1,
    Math.max(lowest - TITLE + titleLift(screenHeight), 100) / (bottom - top),
  );
  const raised = Math.min(top, lowest - (bottom - top) * scale);

  return positions.map(({ name, fontPosition }, index) => {
    const place = places[index]!;
    const x = size(187.5 + (place.left - 187.5) * scale);
    const y = size(raised + (place.top - top) * scale);
    const width = size(cardSize.width * scale);
    const height = size(cardSize.height * scale);
    return {
      ...{ name, fontPosition, x, y, width, height, scale },
      inside: {
        left: x + BORDER,
        top: y + BORDER,
        width: width - 2 * BORDER,
        height: height - 2 * BORDER,
      },
      backUrl: hand[index] && cardPicture(hand[index]),
    };
  });
}
