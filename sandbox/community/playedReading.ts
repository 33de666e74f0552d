import { InquiryType } from '#/api/postCodes';
import { birthMasters } from '../data/birthMasters';
import { recordIn } from '../line';
import type { Post } from '../posts';
import type { Person } from '../state';
import { ownProfiles } from '../talks/composers/asked';
import { readChart } from '../talks/composers/astro';
import { readPillars } from '../talks/composers/birth';
import { readCards } from '../talks/composers/tarot';
import { subjectOf } from '../talks/subjects';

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
export function answerTo(post: Post, asker: Person) {
  const reading = readingOf(post, asker);
  if (reading.length > 2) return `${reading[0]}\n${reading.at(-1)}`;
  const { heard, patience } = subjectOf(post.title + post.content);
  return `${heard}${patience}下次附上卡牌或星图，我可以说得更具体些。`;
}
