import { reportBuryingPoint } from '#/analytics';
import { switchCard } from '#/api/readings';
import { drawMiniCard, type SpreadInfo } from '#/api/tarot';
import { drawHand } from '#/features/tarot/shuffle';
import { spreadOf } from '#/features/tarot/spreads';
import { RoomUtils } from '#/navigation/roomUtils';
import { MasterType } from '../masterType';
import { sendReading } from './connection';
import { isShowSwitchTarotTextItem } from './proposal';
import { deleteComponents, handlePostTarotQuestion } from './question';
import { logFailure, type Talk } from './talk';

export async function handleSwitchCard(
  talk: Talk,
  { spreadId, spreadName }: Pick<SpreadInfo, 'spreadId' | 'spreadName'>,
) {
  const { state } = talk;
  const { answerId, sessionId } = state;
  const isLatest = talk.nextTurn();
  talk.spreadName = spreadName;
  const reply = await switchCard({ spreadId, sessionId }).catch(logFailure('switchCard'));
  // Once the user has gone to draw, another spread would take the hand away.
  if (!reply || !isLatest()) return;
  if (!reply.success || !reply.content)
    return RoomUtils.showToast(reply.errorMsg || '牌阵没有换成，请重试');

  talk.change(answerId, { content: reply.content, switchCardStyle: spreadName });
  state.cardType = spreadName;
  state.selectCardList = [];
  talk.show();
  talk.updateMessageLoop(answerId, { sessionType: 'histroyTarot', switchCardStyle: spreadName });
  talk.forgetDraw();
  reportBuryingPoint('switch_card', { name: '换个牌阵' });
}

/** Gives the address of the hand's picture, or "". */
async function drawCardShot({ state }: Talk) {
  const { cardType, selectCardList: hand } = state;
  state.drawCardShotSrc = '';
  const cardList = [cardType, ...hand.map(({ name }) => name)];
  const picture = await drawMiniCard({ type: cardType, cardList }).catch(logFailure('cardShot'));
  if (picture && state.selectCardList === hand) state.drawCardShotSrc = picture;
  return picture ?? '';
}

const appendCardShot = (talk: Talk) =>
  talk.append({ name: 'TarotCardShot', type: 'tarot', content: talk.state.drawCardShotSrc });

/** Leads to the page where the cards are drawn. Whoever comes back unfinished keeps their hand. */
export function drawCards(talk: Talk) {
  const { state, view } = talk;
  if (!state.selectCardList.length) {
    state.selectCardList = drawHand(spreadOf(state.cardType).positions.length);
    talk.cardShot = drawCardShot(talk);
  }
  talk.saveStorage();
  RoomUtils.push('Card', {
    residueTimes: view.quota ?? 0,
    selectCardList: state.selectCardList,
    selectCardType: state.cardType,
    masterId: talk.setup.masterId,
    resolveCard: () => resolveCard(talk),
  });
  reportBuryingPoint('begindivination_button_click', { name: view.master?.nickname });
}

function resolveCard(talk: Talk) {
  if (talk.isOver || talk.stage !== 'read-tarot') return;
  isShowSwitchTarotTextItem(talk);
  talk.spreadName = '';
  const id = appendCardShot(talk);
  if (!talk.state.drawCardShotSrc) {
    // The local copy is written before the picture has come: a hand from there has none under way.
    const shot = talk.cardShot ?? drawCardShot(talk);
    void shot.then((picture) => talk.fillPicture(id, picture));
  }
  sendReading(talk);
}

const givenSpreads: Record<number, string | undefined> = {
  [MasterType.juniorTarot]: '三牌阵',
  [MasterType.seniorTarot]: '时间之流牌阵',
};

/** Reads the cards that the page was opened with. */
export async function handleDirectTarot(talk: Talk) {
  const { state, setup, view } = talk;
  deleteComponents(talk, { resendMsg: false });
  state.userQuestionText = setup.givenQuestion;
  state.selectCardList = setup.givenCards;
  state.cardType = givenSpreads[view.master?.masterType ?? 0] ?? state.cardType;
  talk.show({ stage: 'read-tarot' });
  void handlePostTarotQuestion(talk);
  // An item without a text would be drawn as one that waits.
  if (setup.givenQuestion) talk.append({ role: 'user', content: setup.givenQuestion });

  const picture = await drawCardShot(talk);
  if (talk.isOver) return;
  if (picture) appendCardShot(talk);
  sendReading(talk, 'tarot');
}
