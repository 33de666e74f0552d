/*
 * Holds the seeded posts as plain data in two lists, one for the square and one for the tree hole.
 * A draft carries no time, so its place in the list is what tells its age. People and topics stand
 * as names that have to be resolved to ids later, while picture names become paths at once,
 * through `views`, `cards` and `wheel`. The lists are evaluated as the module loads, so the
 * constants and arrow functions they use must stay above them.
 */
import { VisibilityState } from '#/api/postCodes';
import { cardNamed } from '../data/tarot/cards';
import type { TopicName } from './topics';

/** A seeded post. People are named by their nicknames. */
export interface Draft {
  /**
   * The same nickname can stand in both lists, as 林间 does. A tree hole draft names its real writer
   * too and carries no alias, so hiding the name is left to the code that shows the post.
   */
  by: string;
  /**
   * Some titles serve as keys. `seedDiscussion` looks for the one that starts with 抽到“高塔”, and
   * `seedMessages` for 月亮落在十二宫 at the start and for exactly 睡前的小仪式. If one of these is reworded,
   * the search gives undefined and the seeding fails at the first use of the post.
   */
  title?: string;
  text: string;
  /** Makes it a question, with this tool; 0: with none. */
  tool?: number;
  /** Of a post that has no tool: the square's tab. */
  label?: number;
  /**
   * Typed by name, so a misspelt topic is a type error, whereas a misspelt nickname or picture is
   * just another string. It goes with a tool, with a label or with neither, and may be left out
   * beside any of them.
   */
  topic?: TopicName;
  pictures?: string[];
  /** The title, then the options. */
  vote?: string[];
  /**
   * Given only where fewer people than everyone may see the post: two drafts are for fans and one
   * is private. The type is a plain number, so the compiler does not hold it to the values of
   * VisibilityState.
   */
  visibility?: number;
  /**
   * A bare total, since the draft names nobody who liked the post. It is required, so a post
   * without likes has to say 0, as the private memo does.
   */
  likes: number;
  /** Who wrote, what, and the name of a picture. */
  comments?: [by: string, text: string, picture?: string][];
  /** What 小满 did with it. */
  marked?: ('liked' | 'saved')[];
}

/**
 * The name goes into the path as it is, so 雨后 gives /pictures/post/雨后.svg. A slash in it leads to
 * a subfolder, which `cards` relies on.
 */
export const view = (name: string) => `/pictures/post/${name}.svg`;
/**
 * Names are parted by exactly one space: 海边 退潮 灯塔 gives three paths in that order. A doubled space
 * would add an empty name and with it the path /pictures/post/.svg.
 */
const views = (names: string) => names.split(' ').map(view);
/**
 * The whole spread is one picture, hence an array of one path, with the card numbers in the order
 * of the titles. If three titles had the numbers 4, 9 and 12, the file would be cards/4-9-12.svg.
 * A title that finds no card raises no error: `join` writes undefined as nothing, which would
 * leave cards/4--12.svg.
 */
const cards = (titles: string) => [
  view(
    `cards/${titles
      .split(' ')
      .map((title) => cardNamed(title)?.number)
      .join('-')}`,
  ),
];

/** A wheel of equal houses; the ascendant and the ten planets stand at these degrees. */
function wheel(type: string, ascendant: number, planets: number[]) {
  // The ascendant is the first cusp and each house spans 30 degrees; the remainder brings the
  // later ones back below 360. From 112 the cusps run 112, 142 and so on to 352, then 22, 52 and
  // 82.
  const cusps = Array.from({ length: 12 }, (_, house) => (ascendant + 30 * house) % 360);
  // Tenths let a degree with one decimal stand in the path without a point: 112 becomes 1120 and
  // 12.5 becomes 125. Degrees must not be negative, as a minus sign would look like the separator.
  const tenths = (degrees: number[]) => degrees.map((degree) => degree * 10).join('-');
  // Underscores part the type, the cusps and the planets, and the last one leaves an empty field
  // before the extension. The wheel of 林间 thus begins natal_1120-1420 and its planets begin
  // 2040-960. The planets are not wrapped at 360 as the cusps are, nor is their number checked, so
  // the caller has to pass ten degrees from 0 up to 360 in a fixed order.
  return [`/pictures/chart/wheel/${type}_${tenths(cusps)}_${tenths(planets)}_.svg`];
}

/**
 * Values for `label`, not for `tool`, where the same number means something else: label 3 is
 * PILLARS, while tool 3 stands on the drafts with composite wheels. There is a gap before 5, so a
 * value is not a position, and a name added here needs its number at the same place on the right.
 */
const [CARDS, CHARTS, PILLARS, PSYCHOLOGY] = [1, 2, 3, 5];
/**
 * Read while the module loads, so VisibilityState has to be imported as a value, unlike TopicName.
 * A draft for everyone leaves `visibility` out and needs no constant.
 */
const { FANS_ONLY, PRIVATE } = VisibilityState;

/** Outside the tree hole, the newest first. */
export const squareDrafts: Draft[] = [
  {
    by: '晚风',
    title: '去海边住了三天',
    text: '没有安排任何行程，每天只做一件事：等日落。回来以后发现，之前纠结的那件事好像也没那么大了。',
    topic: 'life',
    pictures: views('海边 退潮 灯塔 夜海 归途'),
    likes: 128,
    comments: [['橘子海', '第二张也太好看了，求地址！']],
  },
  {
    by: '青禾',
    title: '抽到“高塔”，先别害怕',
    text: '来问感情的朋友最怕见到这张牌。其实它说的常常不是失去，而是一件你早就知道不牢靠的事，终于不用再费力撑着了。',
    label: CARDS,
    topic: 'daily',
    vote: ['你抽到高塔时的第一反应是？', '心里咯噔一下', '反而松了口气'],
    likes: 12_860,
    comments: [
      ['鹿鸣', '上个月抽到过，现在回头看真的是好事。'],
      ['苏叶', '被最后一句说中了。'],
    ],
    marked: ['liked', 'saved'],
  },
  {
    by: '子墨',
    text: '今晚直播间聊“断联之后要不要主动”。带着你的问题来，我们一张牌一张牌地看。',
    label: CARDS,
    topic: 'love',
    likes: 356,
    comments: [['一禾', '已经搬好小板凳了。']],
  },
  {
    by: '小满',
    title: '该不该接下这个新项目？',
    text: '机会很好，但要换到完全陌生的组。抽到了愚者、逆位月亮和太阳，中间这张有点看不懂，请大家帮我看看。',
    tool: 1,
    topic: 'work',
    pictures: cards('正位愚者 逆位月亮 正位太阳'),
    likes: 23,
    comments: [['望舒', '逆位月亮是雾在散开，你担心的事多半问一句就清楚了。']],
  },
  {
    by: '夜航',
    text: '连续第七天凌晨两点下班。路上一个人也没有，月亮倒是很圆。',
    topic: 'sky',
    pictures: views('凌晨的月亮'),
    likes: 41,
  },
  {
    by: '沐夕',
    title: '今日一牌：星星',
    text: '不必急着看到结果。今天适合做一件很小、但能让你对明天多一点期待的事。',
    label: CARDS,
    topic: 'daily',
    likes: 2043,
    marked: ['liked'],
  },
  {
    by: '安然',
    title: '总是先道歉的人，心里在想什么',
    text: '有一位来访者告诉我，她在任何关系里都是先道歉的那一个。同事语气重了一点，她会想是不是自己哪里没做好；朋友回消息慢了，她会把之前的聊天记录翻出来一句一句检查。她说自己并不是真的觉得有错，只是受不了空气里那一点点紧张。我们一起往回看，发现她小时候家里常有争吵，而她很早就学会了一件事：只要我先低头，大家就会安静下来。这个办法曾经真的保护过她，所以不需要责怪它。只是现在她长大了，可以试试别的办法。我请她做一个小练习：下一次想说“对不起”的时候，先停三秒，问问自己刚才究竟发生了什么，再看看能不能把这句话换成“谢谢你等我”或者“我想听听你的想法”。一个月后她说，天没有塌下来，朋友也没有走。如果你也是这样的人，不妨从今天的一次停顿开始。',
    label: PSYCHOLOGY,
    topic: 'calm',
    likes: 987,
    comments: [['云朵', '看哭了，这就是我。']],
    marked: ['saved'],
  },
  {
    by: '林间',
    title: '月亮落在十二宫是什么体验？',
    text: '总觉得情绪要一个人待着才能消化，有同样配置的朋友吗？',
    tool: 2,
    topic: 'chart',
    pictures: wheel('natal', 112, [204, 96, 221, 168, 47, 329, 12, 305, 297, 244]),
    likes: 67,
    comments: [['木棉', '同款！这是我独处时常去的地方', '湖边长椅']],
  },
  {
    by: '青禾',
    title: '写给常来的你们',
    text: '这周五晚上加开一场，只聊大家留言最多的三个问题。谢谢你们一直都在。',
    visibility: FANS_ONLY,
    likes: 19,
  },
  {
    by: '橘子海',
    title: '睡前的小仪式',
    text: '想给自己养成一个睡前习惯，大家都在做什么？',
    topic: 'life',
    vote: ['睡前最让你放松的是？', '抽一张牌', '写三行日记', '听白噪音', '泡脚', '什么都不做'],
    likes: 74,
  },
  {
    by: '砚舟',
    title: '五行缺什么，不一定要补什么',
    text: '看生辰先看平衡，再看缺不缺。有的字不出现，整个格局反而更清爽。别急着改名字、买手串。',
    label: PILLARS,
    likes: 612,
    marked: ['liked'],
  },
  {
    by: '小满',
    text: '阳台上的茉莉开了第一朵，整个早上都是香的。',
    topic: 'life',
    pictures: views('茉莉 清晨 阳台花架'),
    likes: 36,
    comments: [['晚风', '隔着屏幕都闻到了。']],
  },
  {
    by: '阿屿',
    title: '我们俩的组合盘，金星刑土星',
    text: '在一起两年，很稳定，但总像隔着一层。这个相位是说我们太客气了吗？',
    tool: 3,
    topic: 'love',
    pictures: wheel('composite', 28, [141, 263, 128, 102, 195, 344, 12, 311, 299, 248]),
    likes: 45,
    comments: [['若棠', '土星给的是长久，也是拘谨。试着先说一句不那么得体的真心话。']],
  },
  {
    by: '鹿鸣',
    text: '第 30 天打卡，今天是“节制”。提醒我少喝一杯咖啡，好的，收到。',
    label: CARDS,
    topic: 'daily',
    likes: 58,
  },
  {
    by: '初七',
    title: '乙木生在秋天，适合换城市吗？',
    text: '家里人希望我回北方，我自己想留在南方。想听听懂生辰的朋友怎么看。',
    tool: 4,
    topic: 'work',
    likes: 19,
    comments: [['闻溪', '秋天的乙木喜欢水来润，也需要火来暖，先看哪边有支持你的人。']],
  },
  {
    by: '云朵',
    title: '这个秋天收集的九片天空',
    text: '每次心情不好就抬头拍一张，没想到攒了这么多，也没想到每一张都挺好看。',
    topic: 'sky',
    pictures: views('晨光 薄云 正午 雨前 雨停 晚霞 蓝调 初月 星夜'),
    likes: 431,
    marked: ['saved'],
  },
  {
    by: '望舒',
    title: '上升星座不是面具',
    text: '它更像你推开一扇门时习惯先迈的那只脚。了解它，是为了知道自己怎样开始一件事最省力。',
    label: CHARTS,
    topic: 'chart',
    likes: 1530,
    marked: ['liked'],
  },
  {
    by: '半糖',
    title: '他还会主动联系我吗？',
    text: '断联第十九天。圣杯六、逆位恋人、隐者，我是不是该死心了？',
    tool: 1,
    topic: 'love',
    pictures: cards('正位圣杯六 逆位恋人 正位隐者'),
    likes: 88,
    comments: [['白露', '隐者提着灯，照的是自己的路。先把日子过回来。']],
  },
  {
    by: '小满',
    text: '今天抽到“力量”。原来温柔地坚持，也算一种厉害。',
    label: CARDS,
    topic: 'daily',
    likes: 52,
  },
  {
    by: '闻溪',
    title: '换大运的那一两年',
    text: '很多人会觉得旧的办法不灵了，新的又还没长出来。这不是倒霉，是换季。少做大决定，多收拾屋子。',
    label: PILLARS,
    topic: 'study',
    likes: 804,
  },
  {
    by: '木棉',
    text: '学会说“我需要想一想”之后，后悔的事少了一大半。',
    label: PSYCHOLOGY,
    topic: 'calm',
    likes: 216,
  },
  {
    by: '白露',
    title: '同一个问题，可以反复抽吗？',
    text: '可以，但第二次抽到的往往是你的焦虑。不如换个问法：我现在能做什么？',
    label: CARDS,
    topic: 'daily',
    likes: 1102,
  },
  {
    by: '清和',
    title: '土星回归到底要多久？',
    text: '二十九岁，工作和感情同时到了要交卷的时候。过来人说说吧。',
    tool: 2,
    topic: 'chart',
    pictures: wheel('natal', 251, [63, 187, 49, 98, 166, 321, 17, 308, 300, 243]),
    likes: 93,
  },
  {
    by: '小满',
    title: '太阳和月亮对冲的人，是不是都很纠结？',
    text: '一半想出门，一半想回家，每个周末都在和自己开会。',
    tool: 2,
    pictures: wheel('natal', 170, [60, 238, 44, 21, 57, 355, 31, 312, 302, 246]),
    likes: 31,
  },
  {
    by: '栗子',
    text: '早上抽到“命运之轮”，下午就在地铁上遇到了十年没见的同桌。',
    label: CARDS,
    topic: 'daily',
    likes: 147,
  },
  {
    by: '安然',
    title: '焦虑的时候，试试“五四三二一”',
    text: '说出五样看得见的东西，四样摸得到的，三种声音，两种气味，一种味道。把自己带回此刻。',
    label: PSYCHOLOGY,
    topic: 'calm',
    likes: 2768,
    marked: ['liked', 'saved'],
  },
  {
    by: '一禾',
    title: '考研还是先工作？',
    text: '两边都准备了一半，越想越乱。还没抽牌，想先听听大家会怎么问这个问题。',
    tool: 0,
    topic: 'study',
    likes: 14,
  },
  {
    by: '南星',
    text: '梦见自己一直在找教室，醒来抽了一张“审判”。也许是该给那件拖了很久的事一个答复了。',
    label: CARDS,
    topic: 'daily',
    likes: 203,
  },
  {
    by: '小满',
    text: '只给关注我的朋友看：下个月要搬家啦，新房间朝南。',
    visibility: FANS_ONLY,
    pictures: views('朝南的窗'),
    likes: 2,
  },
  {
    by: '若棠',
    title: '合盘分数低，就不合适吗？',
    text: '我见过八十分的人走散，也见过五十分的人过得很好。盘告诉你们哪里需要练习，不替你们打分。',
    label: CHARTS,
    topic: 'love',
    likes: 1346,
  },
  {
    by: '小野',
    title: '面试结果会好吗？',
    text: '终面完第三天了还没有消息。魔术师、倒吊人、世界。',
    tool: 1,
    topic: 'daily',
    pictures: cards('正位魔术师 正位倒吊人 正位世界'),
    likes: 39,
    comments: [['南星', '倒吊人就是等。结尾是世界，再给它几天。']],
  },
  {
    by: '北岛以北',
    text: '辞职后的第一个周一，去菜市场买了一条鱼。原来上午十点的太阳是这样的。',
    topic: 'work',
    pictures: views('十点的太阳'),
    likes: 520,
  },
  {
    by: '小满',
    title: '我和最好的朋友适合合伙吗？',
    text: '想一起开一间小花店，又怕伤了感情。',
    tool: 3,
    pictures: wheel('composite', 305, [88, 14, 71, 126, 208, 333, 26, 310, 301, 245]),
    likes: 17,
  },
  {
    by: '云岫',
    title: '宫廷牌怎么记',
    text: '把侍从、骑士、皇后、国王想成同一个人的四个年纪：好奇、冲动、包容、担当。',
    label: CARDS,
    topic: 'daily',
    likes: 1879,
  },
  {
    by: '朝雾',
    title: '日主偏弱，是不是不适合创业？',
    text: '看了好几种说法，越看越没底气。',
    tool: 4,
    likes: 26,
  },
  {
    by: '既白',
    title: '水逆不背这个锅',
    text: '一年三次，每次三周。与其担心，不如趁这段时间备份文件、重读合同、联系旧友。',
    label: CHARTS,
    topic: 'chart',
    likes: 694,
  },
  {
    by: '小满',
    text: '给自己的备忘：这个月不熬夜，不替别人的情绪负责。',
    visibility: PRIVATE,
    likes: 0,
  },
  {
    by: '苏叶',
    text: '“太阳”！今天什么都没发生，但就是很开心。',
    label: CARDS,
    topic: 'daily',
    pictures: views('晴天'),
    likes: 63,
  },
  {
    by: '青禾',
    title: '问感情之前，先问自己三句话',
    text: '我想要的是什么？我害怕的是什么？如果答案不如意，我打算怎么照顾自己？',
    topic: 'love',
    likes: 3215,
  },
  {
    by: '小满',
    title: '明年适合考证吗？',
    text: '想利用晚上的时间学点东西，不知道明年的流年帮不帮忙。',
    tool: 4,
    likes: 9,
  },
  {
    by: '知更',
    text: '和妈妈一起抽了一张“女皇”，她说这张画的就是她，我没法反驳。',
    label: CARDS,
    topic: 'daily',
    likes: 305,
  },
  {
    by: '知夏老师',
    title: '十宫空着，不代表没有事业',
    text: '空宫只是说这里没有常住的客人。去找宫主星落在哪里，故事在那边。',
    label: CHARTS,
    topic: 'chart',
    likes: 458,
  },
  {
    by: '陈皮糖',
    text: '连着三天抽到“隐者”，行吧，这个周末不出门了。',
    label: CARDS,
    topic: 'daily',
    likes: 112,
  },
  {
    by: '小满',
    text: '来璐米的第一天。想学着多听听自己的声音。',
    topic: 'study',
    likes: 21,
    comments: [['子墨', '欢迎，慢慢来。']],
  },
  {
    by: '慢慢',
    text: '咨询做到第八次，今天第一次没有哭，聊了聊想养一只猫。',
    label: PSYCHOLOGY,
    likes: 389,
  },
  {
    by: '远山',
    title: '和她的比较盘里月亮合月亮',
    text: '聊什么都很顺，可是一直停在朋友。要不要先开口？',
    tool: 3,
    likes: 54,
  },
];

/** The newest first. */
export const treeHoleDrafts: Draft[] = [
  {
    by: '林间',
    text: '大家都说我脾气好。其实我只是不知道，生气之后该怎么收场。',
    likes: 214,
    comments: [
      ['安然', '生气不需要完美的收场，说出来就已经很勇敢了。'],
      ['林间', '谢谢你，我下次试试。'],
    ],
  },
  {
    by: '夜航',
    text: '每天在车里坐二十分钟再上楼。不是不想回家，只是那二十分钟里，我谁也不是。',
    likes: 687,
    marked: ['liked'],
  },
  {
    by: '小满',
    text: '还留着那张没送出去的生日卡片。今年也没有送。',
    likes: 45,
    comments: [
      ['晚风', '写下来的那一刻，心意就已经到了。'],
      ['小满', '嗯，谢谢你这么说。'],
    ],
  },
  {
    by: '半糖',
    title: '其实我没有考上',
    text: '跟所有人说是自己不想去了。说多了，差点连自己都信了。',
    likes: 332,
  },
  { by: '初七', text: '爸爸今天问我钱够不够花。我说够，挂了电话在楼道里坐了很久。', likes: 1024 },
  {
    by: '云朵',
    text: '偷偷喜欢一个人三年了，明天他结婚。这是今晚的天空，就放在这里吧。',
    pictures: views('今晚的天空'),
    likes: 876,
  },
  { by: '小满', text: '有时候很羡慕那些说走就走的人。我连请一天假都要排练三遍。', likes: 73 },
  {
    by: '阿屿',
    text: '好朋友升职了，我真心替他高兴，也真心难过了一晚上。',
    vote: ['你也有过这种时候吗？', '有过', '还没有'],
    likes: 158,
  },
  {
    by: '栗子',
    text: '今天一个人吃了火锅，看了电影，一点也不孤单。想找个地方炫耀一下。',
    likes: 409,
  },
  {
    by: '清和',
    text: '三十岁了，还是不知道自己喜欢什么。有人和我一样吗？',
    likes: 561,
    comments: [['木棉', '三十五岁，刚刚发现自己喜欢做木工。不晚。']],
  },
  { by: '小满', text: '今天对镜子里的自己说了一句辛苦了，居然有点想哭。', likes: 96 },
  { by: '朝雾', text: '把他的备注改回了全名。就到这里吧。', likes: 245 },
];
