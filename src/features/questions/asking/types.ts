import type { TarotCard } from '#/features/tarot/deck';

/** A tool as the ask pages offer it. */
export interface ConsultTool {
  /** A code of `TYPE_ENUM`. */
  id: number;
  name: string;
  icon: string;
}

/** What an ask page hands to its order page. The profiles travel through the store. */
export interface WrittenQuestion {
  cardList: readonly TarotCard[];
  type: number;
  /** As typed, blanks included. */
  question: string;
  toolsObj?: Partial<ConsultTool>;
}
