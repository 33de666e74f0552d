import { size } from '#/platform/windowSize';

/** The wheel's cards are as wide on every screen; only their height follows it. */
export const wheelCard = { width: 120, height: size(192) };

const CARDS = 78;
/** Two more would fit: a gap shows where the wheel begins. */
const PLACES = 80;
const STEP = 360 / PLACES;

export const wheel = {
  /** Side of the square that turns. */
  side: 1400,
  /** From its middle to the middle of each card. */
  radius: 600,
  /** How much of it rises above the lower edge of its stage. */
  rise: 225,
};

/** Where a card lies, in degrees clockwise from the right. */
export const angleOf = (card: number) => card * STEP;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** A card's middle on the wheel, seen from the middle of the wheel. */
export function onWheel(card: number, turn = 0) {
  const angle = radians(angleOf(card) + turn);
  return { x: wheel.radius * Math.cos(angle), y: wheel.radius * Math.sin(angle) };
}

/** How far a card leans after the wheel has turned; 0 is upright. */
export function leanOf(card: number, turn: number) {
  const lean = (((angleOf(card) + turn + 90) % 360) + 360) % 360;
  return lean > 180 ? lean - 360 : lean;
}

/** The wheel is drawn anew whenever it has turned so far. */
export const SECTOR = 2 * STEP;

/**
 * The cards that a stage of this width shows, with some to spare on both sides. Each has the number
 * of a view that draws it: when the wheel has turned on, the view of a card that left is free for
 * the one that came, and nothing has to be built while the finger moves.
 */
export function cardsInSight(turn: number, width: number) {
  const reach = (width / 2 + wheelCard.width) / wheel.radius;
  const half = reach < 1 ? (Math.asin(reach) * 180) / Math.PI + SECTOR : 180;
  // Parts of the whole wheel, so that no two cards in sight share a view where it closes.
  const views = [PLACES / 4, PLACES / 2].find((count) => (count / 2) * STEP >= half) ?? PLACES;
  const first = Math.round((270 - turn) / STEP) - views / 2;
  return Array.from({ length: views }, (_, index) => {
    const card = (((first + index) % PLACES) + PLACES) % PLACES;
    return { card, view: card % views };
  })
    .filter(({ card }) => card < CARDS)
    .sort((a, b) => a.view - b.view);
}
