import type { HotTopic } from '#/api/masters';
import { settings } from '#/shell/settings';

/** The server may leave the master out. */
export type Topic = Omit<HotTopic, 'masterInfoVO'> & Partial<Pick<HotTopic, 'masterInfoVO'>>;

const picture = (name: string) => `${settings.PICTURE_HOST}/live/bg/${name}.png`;

/** Shown until the server's own list is there. */
export const builtInTopics: Topic[] = [
  {
    topicId: 26,
    topicName: '恋爱指数',
    useCount: 647_015,
    iconUrl: picture('48447c8c26164d3d9b32bda6a34b0657'),
    masterInfoVO: { masterType: 1 },
  },
  {
    topicId: 27,
    topicName: '复合机会',
    useCount: 332_011,
    iconUrl: picture('ed27cfb3b9bd4b02beb425539334e773'),
  },
  {
    topicId: 28,
    topicName: '事业发展',
    useCount: 205_007,
    iconUrl: picture('bcfd3666db564817929016deb34a6983'),
  },
  {
    topicId: 29,
    topicName: '财富之路',
    useCount: 188_010,
    iconUrl: picture('b288a62c9cec480e8429697dd5f68914'),
  },
];

/** How many people used it, in units of ten thousand. */
export const inTenThousands = (count = 0) => (count / 10_000).toFixed(1);
