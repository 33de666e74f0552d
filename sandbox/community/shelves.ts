/*
 * Holds editorial articles and turns them into posts for two shelves, youth and term. Both kinds
 * pass through shelve, which derives id, age and author from the draft and its place in the list.
 * These posts carry a byline of their own instead of relying on an account.
 */
import { terms } from '../birth/terms';
import { newPost, type Post } from '../world/posts';
import { type TopicName, topicIdOf } from './topics';

/**
 * Pictures are bare names, which shelve turns into paths. A draft without a topic gets topic id 0.
 */
interface Draft {
  by: string;
  title?: string;
  content: string;
  topic?: TopicName;
  pictures?: string[];
  likes: number;
}

/**
 * The order matters, as the place sets id and age: the first is 9001 and two hours old, the second
 * 9002 and eleven hours old. Inserting a draft shifts the ids of those after it.
 */
const drafts: Draft[] = [
  {
    by: '观星小站',
    title: '冬天的夜空，最适合认识星座',
    content:
      '晚饭后走到阳台，先找到三颗排成一线的星，那是猎户座的腰带。沿着它往左下看，最亮的一颗就是天狼星。再往上找一颗偏红的星，是金牛座的眼睛。第一次不用望远镜，带上一件厚外套和一杯热水就够了。等眼睛适应黑暗十分钟，你会看到越来越多的星星。',
    topic: 'sky',
    pictures: ['猎户座', '天狼星', '金牛座', '阳台', '热水'],
    likes: 268,
  },
  {
    by: '青苗成长营',
    title: '考试前睡不着？试试四步呼吸',
    content: '吸气四拍，停四拍，呼气四拍，再停四拍。重复五次，把注意力放在数字上。',
    topic: 'calm',
    likes: 12_480,
  },
  {
    by: '山野手记',
    content: '今天爬山看到的日出。走得慢一点，也能到山顶。',
    topic: 'life',
    pictures: ['日出'],
    likes: 86,
  },
  {
    by: '纸上时光',
    title: '我的第一本观察日记写满了',
    content:
      '从九月开始，每天写三行：看到了什么，听到了什么，今天的心情像什么天气。写满一本之后再翻回去看，发现自己比想象中更会照顾自己。推荐给每一个觉得日子重复的人，只要三行就好，不用写得漂亮。要是哪天不想写，就画一个小太阳或者一朵云。一年以后，它会是你最好的朋友。',
    topic: 'study',
    pictures: ['日记', '窗台'],
    likes: 342,
  },
  {
    by: '青苗成长营',
    title: '和好朋友吵架了，可以先说这三句话',
    content: '“我有点难过。”“我想听听你的想法。”“我们可以一起想办法吗？”',
    topic: 'calm',
    likes: 951,
  },
  {
    by: '小园丁',
    title: '窗台上的豆苗第九天',
    content: '每天同一个时间拍一张，放在一起看，才知道它有多努力。',
    topic: 'life',
    pictures: ['一', '二', '三', '四', '五', '六', '七', '八', '九'].map((day) => `豆苗${day}`),
    likes: 177,
  },
  {
    by: '观星小站',
    title: '为什么月亮白天也会出现？',
    content:
      '月亮绕地球一圈大约二十七天，有一半时间它升起时太阳还没有落山。只是白天的天空太亮，我们常常没有注意到它。下次放学路上抬头找一找，上弦月的那几天，下午就能看见它挂在东边。',
    topic: 'sky',
    pictures: ['白天的月亮', '放学路上', '上弦月'],
    likes: 403,
  },
  {
    by: '纸上时光',
    content: '把“我做不到”改成“我还没学会”，少了一点害怕，多了一点时间。',
    topic: 'study',
    likes: 1203,
  },
  {
    by: '山野手记',
    title: '雨后的树林有三种声音',
    content: '水滴落在叶子上，鸟抖翅膀，还有自己的脚步。',
    pictures: ['树林', '雨后'],
    likes: 59,
  },
  {
    by: '青苗成长营',
    title: '手机放下二十分钟，可以做什么',
    content:
      '给家人泡一杯茶；把书桌整理成喜欢的样子；到楼下走一圈，数一数有几种叶子；给很久没联系的同学写一张卡片；或者什么都不做，发一会儿呆。',
    topic: 'life',
    likes: 630,
  },
  {
    by: '小园丁',
    title: '种子要不要晒太阳？',
    content: '发芽之前，大多数种子更喜欢黑一点、暖一点、湿一点的地方。发芽以后再搬到窗边。',
    topic: 'study',
    pictures: ['种子'],
    likes: 94,
  },
  {
    by: '观星小站',
    title: '一张纸做星座投影灯',
    content: '在黑卡纸上照着星图扎孔，包住手电筒，关灯，天花板就是你的夜空。',
    topic: 'sky',
    pictures: ['投影灯', '星图', '天花板', '手电筒'],
    likes: 518,
  },
  {
    by: '山野手记',
    content: '湖面结了薄薄一层冰，风停的时候，能看见整座山倒过来。',
    topic: 'life',
    pictures: ['湖面'],
    likes: 73,
  },
];

/**
 * One article for each entry of terms, with the key as title and the value as text. Likes rise by
 * three: 40, 43, 46.
 */
const termDrafts = Object.entries(terms).map(
  ([title, content], place): Draft => ({ by: '生辰小课堂', title, content, likes: 40 + place * 3 }),
);

const hour = 3_600_000;

/**
 * Terms come in with 500 added to their place, so their ids start at 9501. Up to 500 drafts fit on
 * either shelf before youth runs into the terms, or the terms into the square's first id, 10001.
 * The author's id is 4 and the code point of the byline's first character, so one byline keeps one
 * id across its articles, and two that begin alike would share it.
 */
const shelve = (
  shelf: Post['shelf'],
  { by, title = '', content, topic, pictures = [], likes }: Draft,
  place: number,
) =>
  newPost({
    postId: 9001 + place,
    shelf,
    authorId: `4${by.codePointAt(0)}`,
    byline: { name: by, avatar: `/pictures/avatar/${by}.svg` },
    title,
    content,
    topicId: topicIdOf(topic),
    imageUrls: pictures.map((name) => `/pictures/post/${name}.svg`),
    createdAt: Date.now() - (2 + place * 9) * hour,
    otherLikes: likes,
  });

/** What editors wrote: for youth mode, and about the words of birth charts. */
export const shelvedPosts = () => [
  ...drafts.map((draft, place) => shelve('youth', draft, place)),
  ...termDrafts.map((draft, place) => shelve('term', draft, 500 + place)),
];
