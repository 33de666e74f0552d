/*
 * Shows the tarot spreads, lets a person like or bookmark them, and answers a change of spread in
 * the middle of a talk. The spreads themselves are fixed data; what changes are the two lists of
 * ids on each person. Counts and flags are derived from those lists on every request, so a toggle
 * shows in the next answer without any counter to keep in step.
 */
import type { SpreadDetail, SpreadInfo } from '#/api/tarot';
import { spreadOf } from '#/features/tarot/spreads';
import { tarotMasters } from '../data/masters';
import { juniorSpreads, spreads as rows, type Spread, spreadById } from '../data/tarot/spreads';
import { type Area, type Call, get, refuse } from '../server/area';
import { aboutSpread, inviteToDraw } from '../talks/composers/tarot';
import { questionsFor } from '../talks/openings';
import { ownTalk } from '../talks/store';
import { who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /** Ids of the spreads with a bookmark, and of those they like. */
    keptSpreads: number[];
    likedSpreads: number[];
  }
}

/**
 * Both lists have the same shape, so one toggle and one count serve them.
 */
type Marks = 'keptSpreads' | 'likedSpreads';

const users = ['小满', '阿洛', '知夏', '南枝', '夜航', '拾柒'];

const asked = ({ query }: Call) => spreadById(query.spreadId) ?? refuse('没有找到这个牌阵');
const isJunior = ({ name }: Spread) => juniorSpreads.includes(name);
const pictureOf = ({ name }: Spread) => `/pictures/tarot/spread/${name}.svg`;

/**
 * Counts people, not taps: taking a mark back lowers the number again.
 */
const countOf = ({ state }: Call, marks: Marks, { id }: Spread) =>
  state.people.filter((person) => person[marks].includes(id)).length;

/**
 * Common to the list and the details. The three avatars are neighbours in `users`, wrapping at the
 * end: id 6 gives places 5, 0 and 1. Likes are the fixed number plus the people who like the
 * spread now.
 */
const infoOf = (spread: Spread, call: Call): SpreadInfo => ({
  spreadId: spread.id,
  spreadName: spread.name,
  spreadImage: pictureOf(spread),
  spreadType: isJunior(spread) ? 1 : 2,
  hot: Number(spread.badge === 'hot'),
  isNew: Number(spread.badge === 'new'),
  isCollection: Number(call.person.keptSpreads.includes(spread.id)),
  spreadTags: spread.tags,
  usedAvatar: [0, 1, 2].map(
    (place) => `/pictures/avatar/${users[(spread.id - 1 + place) % users.length]}.svg`,
  ),
  timesUsed: spread.timesUsed,
  likesCount: spread.likesCount + countOf(call, 'likedSpreads', spread),
});

function descriptionOf({ name }: Spread) {
  const { describe, positions } = spreadOf(name);
  // A spread with a single position gets a fixed sentence instead of its own description.
  const purpose =
    positions.length > 1 ? describe.replace('\n', '') : '适合简单明了的问题，也适合每天的指引';
  return `${purpose}。${aboutSpread(name)}`;
}

/**
 * Builds the handler for one kind of mark. An unknown spread is refused before anything changes;
 * otherwise a new array replaces the old one, and calling twice restores the first state. The
 * answer is true both ways, so it does not tell which state was reached.
 */
const toggle = (marks: Marks) => (call: Call) => {
  const { id } = asked(call);
  const marked = call.person[marks];
  call.person[marks] = marked.includes(id) ? marked.filter((one) => one !== id) : [...marked, id];
  return true;
};

export const spreads: Area = {
  person: ({ account }) => ({ keptSpreads: account === who.customer ? [1] : [], likedSpreads: [] }),
  routes: [
    get('/tarot/spread/list', (call) =>
      rows
        .map((spread) => infoOf(spread, call))
        .filter(({ spreadType }) => spreadType === Number(call.query.spreadType)),
    ),

    get('/tarot/spread/details', (call): SpreadDetail => {
      // The bookmark count starts from 40 percent of the fixed likes, rounded (101 gives 40), and
      // adds the people who keep the spread now.
      const spread = asked(call);
      return {
        ...infoOf(spread, call),
        spreadDescription: descriptionOf(spread),
        questions: questionsFor(spread),
        isLikes: Number(call.person.likedSpreads.includes(spread.id)),
        collectionCount: Math.round(spread.likesCount * 0.4) + countOf(call, 'keptSpreads', spread),
        masterInfo: isJunior(spread) ? tarotMasters.junior : tarotMasters.senior,
      };
    }),

    get('/tarot/spread/likes', toggle('likedSpreads')),
    get('/tarot/spread/collection', toggle('keptSpreads')),

    get('/tarot/spread/name', ({ query }) => {
      // This route is asked by name, not by id, so `asked` cannot serve it.
      const spread = rows.find(({ name }) => name === query.spreadName);
      return { spreadImage: pictureOf(spread ?? refuse('没有找到这个牌阵')) };
    }),

    get('/tarot/spread/switch', (call) => {
      const spread = asked(call);
      // The master comes from the person's own talk, not from the request, and decides which
      // spreads are allowed: the junior one takes junior spreads only.
      const { masterId } = ownTalk(call.person, call.query.sessionId);
      if (masterId === tarotMasters.junior.masterId && !isJunior(spread)) {
        refuse('初阶卡牌师不支持高阶牌阵的解读');
      }
      return `好，听你的。${inviteToDraw(spread.name)}`;
    }),
  ],
};
