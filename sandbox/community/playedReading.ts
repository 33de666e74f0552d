import { InquiryType, PostType, UserType } from '#/api/postCodes';
import { isInDanger, whereHelpIs } from '#/lib/danger';
import { birthMasters } from '../data/birthMasters';
import { peopleOnline, recordIn } from '../server/line';
import type { Person, State } from '../server/state';
import { ownProfiles } from '../talks/composers/asked';
import { readChart } from '../talks/composers/astro';
import { readPillars } from '../talks/composers/birth';
import { readCards } from '../talks/composers/tarot';
import { subjectOf } from '../talks/subjects';
import { areBlocked } from '../world/blocking';
import { who } from '../world/people';
import { isPublished, type Post } from '../world/posts';
import { addComment } from './comments';

/** Everybody reads the comment: it names nobody from the asker's profiles. */
const peopleIn = (asker: Person, dangan: unknown) =>
  ownProfiles(asker, dangan).map((profile, place, { length }) => ({
    ...profile,
    nickname: length === 1 ? '这份档案' : ['第一位', '第二位'][place]!,
  }));

function readingOf({ title: question, consultType, tool }: Post, person: Person) {
  const { card, dangan } = recordIn(tool);
  const profiles = peopleIn(person, dangan);
  const cards = Array.isArray(card) ? card.map((drawn) => String(drawn?.name)) : [];
  switch (consultType) {
    case InquiryType.TAROT:
      return readCards({ person, question, cards, cardStyle: '三牌阵' });
    case InquiryType.ASTROLABE:
      return readChart({ question, profiles, chartType: 'natal' });
    case InquiryType.COMBIN:
      return readChart({ question, profiles, chartType: 'composite' });
    case InquiryType.BIRTH:
      return readPillars({ question, profiles, master: birthMasters.senior });
    default:
      return [];
  }
}

/** What a counsellor writes under a question: the first sight of its reading, and what follows from it. */
function answerTo(post: Post, asker: Person) {
  const asked = `${post.title}\n${post.content}`;
  if (isInDanger(asked)) return whereHelpIs;
  const reading = readingOf(post, asker);
  if (reading.length > 2) return `${reading[0]}\n${reading.at(-1)}`;
  const { heard, patience } = subjectOf(asked);
  return `${heard}${patience}下次附上卡牌或星图，我可以说得更具体些。`;
}

/** By tool; without one it takes somebody who listens. */
const skills = ['倾听', '卡牌', '星图', '缘分', '生辰'];

/** A counsellor without a phone answers a question, if possible one who knows its tool. */
export function answerQuestion(state: State, post: Post) {
  const asker = state.byId(post.authorId);
  if (!asker || post.type !== PostType.QUESTION || !isPublished(post)) return;
  const online = peopleOnline(state);
  const free = state.people.filter(
    (one) =>
      one.userType === UserType.CONSULTANT &&
      // Those whom people log in as keep their own words.
      one.account >= who.host &&
      one !== asker &&
      !online.includes(one) &&
      !areBlocked(one, asker),
  );
  const skilled = free.filter((one) => one.presented.skills.includes(skills[post.consultType]!));
  const choice = skilled.length ? skilled : free;
  const counsellor = choice[post.postId % choice.length];
  if (counsellor) addComment(state, counsellor, post, { content: answerTo(post, asker) });
}
