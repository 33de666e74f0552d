import { spreadNameIn } from '#/features/tarot/spreads';
import type { Talk } from './talk';

export const chartTypeOfMode = ({ state, view }: Talk) =>
  view.mode === 'single' ? state.singleAstro : state.combinAstro;

/** What the reading will go by, as the card under the master's proposal shows it. */
export const proposalOf = (talk: Talk) => ({
  astroString: chartTypeOfMode(talk)?.name,
  profiles: talk.profiles,
  switchCardStyle: talk.state.cardType,
});

/** The master names the spread in the last paragraph. */
export function setCardStyle({ state, spreadName, item }: Talk) {
  const paragraph = String(item(state.answerId)?.content ?? '');
  state.cardType = spreadNameIn(paragraph) ?? (spreadName || '三牌阵');
  state.selectCardList = [];
}

/** The user moves past a proposal of cards or a chart: nothing of it can be changed any more. */
export function isShowSwitchTarotTextItem(talk: Talk) {
  const sessionType = talk.kind === 'astro' ? 'histroyAstro' : 'histroyTarot';
  talk.change(talk.state.answerId, { ...proposalOf(talk), sessionType, spreadName: '' });
}
