/*
 * Serves the help pages: the questions by category or singly, the customer service account with
 * its greeting, and the two forms for suggestions. The questions come from fixed data, while
 * suggestions and the day of the last greeting are kept on the person. Both forms end in `keep`,
 * which applies the same checks to either. The greeting is an ordinary chat message written in the
 * agent's name.
 */
import { format } from 'date-fns/format';
import type {
  FaqCategory,
  FaqDetail,
  Feedback,
  ServiceAccountInfo,
  SuggestionRequest,
} from '#/api/help';
import { writeMessage } from '../chats/messages';
import { faq } from '../data/faq';
import { type Area, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { imAccount } from '../world/login';
import { who } from '../world/people';
import { risky } from './community';

declare module '../server/state' {
  interface Person {
    /** What they sent by either form, oldest first. */
    suggestions: { content: string; contactInfo: string; pictures: string[]; time: number }[];
    /** The day on which customer service last greeted them. */
    greetedOn: string;
  }
}

/**
 * Leaves out everything but id and question, so the lists stay short and the rest comes with the
 * detail route.
 */
const listed = ({ questions }: (typeof faq)[number]) =>
  questions.map(({ questionId, question }) => ({ questionId, question }));

/**
 * Stores only after all checks have passed, so a refused form leaves nothing behind. The pictures
 * come separately because the two forms name that field differently; anything but an array counts
 * as no pictures. Six are accepted, seven refused. Blank content is refused, but accepted content
 * keeps its outer spaces.
 */
function keep(person: Person, sent: Partial<Feedback>, pictures: unknown) {
  const content = String(sent.content ?? '');
  const addresses = Array.isArray(pictures) ? pictures.map(String) : [];
  if (!content.trim()) refuse('请输入您的建议或问题');
  if (risky.test(content)) refuse('内容包含违规词汇，请修改后再提交');
  if (addresses.length > 6) refuse('最多上传6张图片');
  const contactInfo = String(sent.contactInfo ?? '');
  person.suggestions.push({ content, contactInfo, pictures: addresses, time: Date.now() });
  return true;
}

export const help: Area = {
  person: () => ({ suggestions: [], greetedOn: '' }),
  routes: [
    get('/customer/faq', (): FaqCategory[] =>
      faq.map((category) => ({
        questionType: category.questionType,
        description: category.description,
        faqQuestions: listed(category),
      })),
    ),
    get('/customer/faq/type', ({ query }) =>
      faq.filter(({ questionType }) => questionType === Number(query.questionType)).flatMap(listed),
    ),
    get(
      '/customer/faq/detail',
      ({ query }): FaqDetail =>
        faq
          .flatMap(({ questions }) => questions)
          .find(({ questionId }) => questionId === Number(query.questionId)) ??
        refuse('没有找到这个问题'),
    ),

    get('/customer/info', ({ state }): ServiceAccountInfo => {
      // Takes the first person with the agent's number, who must exist in the state for this route
      // to work.
      const agent = state.byPhone(who.agent)[0]!;
      return { userId: agent.userId, yxUserId: imAccount(agent) };
    }),
    get('/lumi-im/msg/customer-greet', ({ state, person, query }) => {
      const agent = state.byId(query.customerId);
      // An unknown id ends here too, because `agent` is then undefined. Agents can't be greeted by
      // themselves.
      if (agent?.userType !== 3 || agent === person) refuse('客服不存在');
      const today = format(Date.now(), 'yyyy-MM-dd');
      // One greeting per person and calendar day in the server's time zone, whichever agent is
      // asked for; later calls succeed without writing.
      if (person.greetedOn === today) return true;
      person.greetedOn = today;
      const text = `${person.nickname}，你好，我是${agent.nickname}。遇到什么问题了？和订单有关的话，可以直接把订单发给我。`;
      writeMessage(state, agent, person, { kind: 'text', text });
      return true;
    }),

    post<SuggestionRequest>('/customer/suggest', ({ person, body }) =>
      keep(person, body, body.picList),
    ),
    post<Feedback>('/feedback/submit', ({ person, body }) => keep(person, body, body.pictureList)),
  ],
};
