/*
 * Lists the topics and gives them their ids, which are nowhere written down but follow from the
 * order of the keys. Moving or inserting an entry therefore changes the ids after it, while adding
 * at the end is harmless to them.
 */
import type { Topic } from '../world/posts';

/** Title and description; a topic's id is its place here, counted from 1. */
const seeded = {
  sky: ['#今晚的星空', '抬头看看，把你见到的那片天空留在这里。'],
  calm: ['情绪小课堂', '认识自己的情绪，学几招照顾它的办法。'],
  study: ['学习与成长', '慢一点没关系，记下每一次小小的进步。'],
  life: ['生活记录', '一顿饭、一段路、一场雨，都值得被记住。'],
  daily: ['#今日一牌', '每天抽一张牌，说说它让你想到了什么。'],
  love: ['#感情里的小事', '心动、犹豫和放下，都可以在这里聊聊。'],
  work: ['#职场十字路口', '去还是留？听听走过这段路的人怎么说。'],
  chart: ['#我的星图笔记', '从太阳、月亮和上升开始，一点点读懂自己。'],
  wish: ['#新月许愿', '写下这个月想开始的一件事，满月时回来看看。'],
  unsaid: ['说不出口的话', '总有些话，适合说给陌生人听。'],
  sleep: ['#睡前一句话', '今天辛苦了，留一句话再睡。'],
  joy: ['#今日小确幸', '再小的好事也算数。'],
  retrograde: ['#水逆生存指南', '慢下来，多检查一遍。'],
  pillars: ['#生辰里的我', '五行、日主和我的性格。'],
  deck: ['#晒晒我的牌', '你最顺手的是哪一副？'],
  dream: ['#昨晚的梦', '趁还记得，写下来。'],
  friend: ['#朋友这件事', '走近的，和走散的。'],
  family: ['#和家人相处', '最亲的人，最难的功课。'],
  alone: ['#一个人也很好', '独处的一百种过法。'],
  exam: ['#备考打卡', '今天也往前挪了一点。'],
  book: ['#最近在读', '抄一句打动你的话。'],
  pet: ['#毛孩子治愈时刻', '它什么也没说，你就好了。'],
  season: ['#跟着节气过日子', '应时而食，应时而息。'],
} as const;

export type TopicName = keyof typeof seeded;

/**
 * No name gives 0, which stands for no topic; sky gives 1.
 */
export const topicIdOf = (name?: TopicName) => (name ? Object.keys(seeded).indexOf(name) + 1 : 0);

/**
 * Views look varied but are fixed by place: the sixth topic gets 860 + 17855 % 15000 = 3715. The
 * wish topic alone starts at 0.
 */
export const seededTopics = (): Topic[] =>
  Object.values(seeded).map(([title, desc], place) => ({
    topicId: place + 1,
    title,
    desc,
    browseCount: title === seeded.wish[0] ? 0 : 860 + ((place * 3571) % 15_000),
  }));
