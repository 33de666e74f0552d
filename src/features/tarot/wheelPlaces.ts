import { size } from '#/platform/windowSize';

/** The wheel's cards are as wide on every screen; only their height follows it. */
export const wheelCard = { width: 120, height: size(192) };

const CARDS = 78;
/** Two more would fit: a gap shows where the wheel begins. */
const STEP = 360 / 80;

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

/** All cards, those around the top first. */
export const fromTheTop = Array.from({ length: CARDS }, (_, card) => card).sort(
  (a, b) => Math.abs(leanOf(a, 0)) - Math.abs(leanOf(b, 0)),
);
