/*
 * Decides which popups the home page shows: the poll on where people heard of it, a reminder of a
 * running order, and a counsellor to talk to. Each remembers that it has had its turn, by the
 * answer, a mark on the question or the day. One switch in the world silences all three, and while
 * it is off neither the reminder nor the recommendation uses up its turn.
 */
import type { GuideRecommendation, OngoingOrder } from '#/api/home';
import { openLives } from '../rooms/records';
import { roomOf } from '../rooms/room';
import { type Area, get, post, refuse } from '../server/area';
import type { State } from '../server/state';
import { dayOf, minuteOf } from '../world/ledger';
import { pageLink } from '../world/links';
import { isNewCustomer, who } from '../world/people';
import { familyOf, isUnderWay } from '../world/questions';

declare module '../server/state' {
  interface Person {
    /** Where they heard of us: null while they are to be asked, empty for those from before the poll. */
    origin: string | null;
    /** The day on which a counsellor was last recommended to them. */
    guidedOn: string;
  }
  interface World {
    /** False stills poll, tags, gift pack, order popup and guide. */
    homePopups: boolean;
  }
}

const origins = ['朋友推荐', '应用商店', '短视频', '社交平台', '公众号', '网页搜索', '其他'];

/** An open room whose seat is free; the played counsellor's comes first, since he always answers. */
function roomToRecommend(state: State) {
  // Rooms that take no links or already have a guest are left out. With none remaining the result
  // is undefined, which the caller has to handle.
  const free = openLives(state)
    .filter((live) => live.takesLinks && !roomOf(state, live).guest)
    .map((room) => ({ room, host: state.byId(room.hostId)! }));
  return free.find(({ host }) => host.account === who.host) ?? free[0];
}

export const homePopups: Area = {
  // Only new customers start with null and so get the poll; everybody else starts with the empty
  // string.
  person: (person) => ({ origin: isNewCustomer(person) ? null : '', guidedOn: '' }),
  world: () => ({ homePopups: true }),
  routes: [
    get('/origin/pop', ({ person, state }) => ({
      needPop: state.world.homePopups && person.origin === null,
      data: origins,
    })),
    get('/mini/originQuestionnaireList', () => origins),
    post('/origin/save', ({ person, query }) => {
      // Only an answer from the list is stored. The refusal comes before the assignment, so a
      // wrong answer leaves the poll open.
      person.origin = origins.find((one) => one === query.origin) ?? refuse('请选择一个答案');
      return true;
    }),

    get('/live-question/pop', ({ person, state }): OngoingOrder | null => {
      // The latest question that has a counsellor and is still under way; earlier ones are not
      // considered, even if this one has already been reminded of.
      const question = state.world.questions.findLast(
        (one) => one.askerId === person.userId && one.counsellorId && isUnderWay(one),
      );
      const counsellor = state.byId(question?.counsellorId);
      if (!state.world.homePopups || !question || question.isReminded || !counsellor) return null;
      // The whole family is marked, so a related question can't bring up the same reminder on the
      // next call.
      for (const place of familyOf(state, question)) place.isReminded = true;
      return {
        counselorAvatar: counsellor.avatar,
        counselorName: counsellor.nickname,
        question: question.content,
        questionTime: minuteOf(question.payTime),
      };
    }),

    get('/pop/recommend/counselor', ({ person, state }): GuideRecommendation | null => {
      const today = dayOf(Date.now());
      const found = roomToRecommend(state);
      // The day is set only below this line, so when no room is free a later call on the same day
      // can still recommend one.
      if (!state.world.homePopups || person.guidedOn === today || !found) return null;
      person.guidedOn = today;
      const { room, host } = found;
      return {
        consultantInfo: {
          countdown: 10,
          userId: host.userId,
          nickname: host.nickname,
          avatar: host.avatar,
          liveId: room.liveId,
          liveTitle: room.title,
          labelOfLive: room.labelOfLive,
        },
        buttonConfig: { text: '去连麦', target: pageLink('LiveRoom', { liveId: room.liveId }) },
      };
    }),
  ],
};
