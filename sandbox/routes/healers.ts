/*
 * Gives the entry page its banner and the intake its next options. The banner is built once at
 * load and is the same for everybody, while the options depend on the type and last id in the
 * query and are refused when there are none.
 */
import type { EmotionBanner } from '#/api/healing';
import { healers as personas } from '../data/healers';
import { optionsFor } from '../healing/intake';
import { type Area, get, refuse } from '../server/area';

const { warm, calm, clear } = personas;

/**
 * `sign` only forms the picture's path and is not sent: 'moon' becomes
 * `/pictures/healing/topic/moon.svg`.
 */
const banner: EmotionBanner = {
  topChat: warm,
  hotTopics: {
    list: [
      { sign: 'moon', describe: ['夜里总是', '睡不着', '怎么办'], hotTopicMaster: calm },
      { sign: 'heart', describe: ['在感情里', '患得患失', '好累'], hotTopicMaster: clear },
      { sign: 'cloud', describe: ['说不清的', '低落', '想有人听'], hotTopicMaster: warm },
    ].map(({ sign, ...topic }) => ({ ...topic, pic: `/pictures/healing/topic/${sign}.svg` })),
  },
};

/** The ways to a healer: the entry page and the guide for newcomers. */
export const healers: Area = {
  routes: [
    get('/emotion/emotionBanner', () => banner),
    get(
      '/emotion/emotionQuestionQuery',
      ({ query }) => optionsFor(Number(query.type), Number(query.lastId)) ?? refuse('没有这个问题'),
    ),
  ],
};
