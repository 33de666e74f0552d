import { createHash } from 'node:crypto';

/**
 * Chance that follows from a seed. A throw depends on its name alone and not on the throws before
 * it, so that a reply which overtakes another does not change the rest of the run.
 */
export class Dice {
  constructor(private readonly seed: string | number) {}

  /** The dice of one step, or of one request. */
  of = (name: string | number) => new Dice(`${this.seed}/${name}`);

  /** Above 0 and below 1. */
  roll = (name: string) =>
    (createHash('sha1').update(`${this.seed}/${name}`).digest().readUInt32BE() + 0.5) / 2 ** 32;

  between = (name: string, least: number, most: number) =>
    least + Math.floor(this.roll(name) * (most - least + 1));

  /** One of the names, each as often as its weight says; nothing when none has a weight. */
  pick<Name extends string>(weights: Partial<Record<Name, number>>) {
    const lots = (Object.entries(weights) as [Name, number][])
      .filter(([, weight]) => weight > 0)
      .map(([name, weight]) => ({ name, lot: -Math.log(this.roll(name)) / weight }));
    return lots.sort((a, b) => a.lot - b.lot)[0]?.name;
  }
}
