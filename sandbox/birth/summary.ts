/*
 * Builds a plain-language page about a chart from fixed texts. The pillars are computed first,
 * then their character, whose day stem, strength, pattern and useful element pick the sentences
 * from the tables. Most sections are wrapped by one helper that adds the suggested questions and
 * the master; the five element rings are plain figures beside them. The balance of yin and yang
 * and the fitting animals are read from the pillars directly.
 */
import type { BaziElementInfo, BaziHomePage, BaziSummaryItem } from '#/api/birthCalendar';
import { birthMasters } from '../data/birthMasters';
import { type Character, characterOf, type Element, type Role, type Strength } from './character';
import type { Birth } from './clock';
import { listed, type Pillars, pillarsOf } from './pillars';

/** What the stem of the day is like, and who has it. */
const selves: Record<string, { image: string; nature: string }> = {
  甲: { image: '大树', nature: '你像一棵向上长的树，正直，有主见，认定了方向就不轻易弯腰。' },
  乙: { image: '花藤', nature: '你像一株花藤，柔软却有韧性，总能绕过障碍找到阳光。' },
  丙: { image: '太阳', nature: '你像太阳，热情坦荡，走到哪里，哪里就亮起来。' },
  丁: { image: '灯火', nature: '你像一盏灯，细心温暖，不抢眼，却让身边的人安心。' },
  戊: { image: '高山', nature: '你像一座山，稳重守信，话不多，答应的事一定做到。' },
  己: { image: '田野', nature: '你像一片田野，包容细致，愿意花时间，把小种子养成收成。' },
  庚: { image: '刀剑', nature: '你像一把好剑，果断讲义气，越是难关越有精神。' },
  辛: { image: '珠玉', nature: '你像一块玉，敏锐精致，对自己有要求，也看得见别人忽略的美。' },
  壬: { image: '江海', nature: '你像江海，聪明开阔，喜欢流动和变化，不愿被困在一处。' },
  癸: { image: '细雨', nature: '你像一场细雨，安静敏感，善解人意，常在不知不觉中影响别人。' },
};

/**
 * Each of the twelve branches stands in exactly one row, so the lookup by month branch in
 * summaryOf finds a season for any month.
 */
const seasons: [branches: string, name: string][] = [
  ['寅卯辰', '春天'],
  ['巳午未', '夏天'],
  ['申酉戌', '秋天'],
  ['亥子丑', '冬天'],
];

/**
 * These texts appear twice on the page, in the opening content and in the details of qiangRuo, so
 * they have to read well in both places.
 */
const strengths: Record<Strength, string> = {
  身旺: '你的底气很足，精力和主见都多。把力气用在有挑战的事上，会比待在舒服的地方更自在。',
  偏强: '你有自己的节奏，不太依赖别人。适合主动承担，也记得听完别人的话再决定。',
  中和: '帮你的和考验你的力量差不多，你能进能退。保持规律，就是在守住这份平衡。',
  偏弱: '你容易感到别人的情绪和压力。先照顾好自己，再去照顾别人；找对同伴，事半功倍。',
  身弱: '外界的要求常常比你的力气多。不必事事逞强，学会借力和拒绝，是你最重要的功课。',
};

/**
 * A pattern that has no row here gives undefined, which the default in item turns into an empty
 * detail text.
 */
const patterns: Record<string, string> = {
  正官格: '做事有章法，重视责任和名声，在规则清楚的地方最能发挥。',
  七杀格: '不怕压力，决断快，适合开拓和解决难题。留出休息，锋芒才用得久。',
  正财格: '务实，有耐心，懂得经营。一步一步积累，是最适合你的路。',
  偏财格: '眼光灵活，朋友多，擅长发现机会。先定好底线，再放手去试。',
  食神格: '从容，有品位，表达自然。把喜欢的事做久一点，它会回报你。',
  伤官格: '聪明，有创意，不喜欢照搬。找到欣赏你的舞台，比改变自己更要紧。',
  正印格: '爱学习，心地温厚，常有人愿意指点你。想好了，就勇敢迈出一步。',
  偏印格: '直觉敏锐，喜欢钻研少有人走的方向。独处给你灵感，分享让它落地。',
  建禄格: '靠自己的本事立足，独立而勤快。不必什么都一个人扛。',
  月劫格: '有冲劲，朋友多，也常遇到竞争。把分工和账目说清楚，合作才长久。',
  羊刃格: '意志很强，越难越不肯退。把劲头用在目标上，对亲近的人温柔一点。',
};

interface Remedy {
  /**
   * Each colour is shown as text and is also the file name of its swatch, so a new one needs a
   * picture of the same name.
   */
  colours: string[];
  direction: string;
  /**
   * Follows directly after a sentence from helps, so it has to be a full sentence of its own.
   */
  habit: string;
}

/** How to have more of an element around oneself. */
const remedies: Record<Element, Remedy> = {
  木: {
    colours: ['青绿', '翠绿'],
    direction: '东方',
    habit: '养一盆植物，早起走一走，读几页书，都能给你添一点木的生机。',
  },
  火: {
    colours: ['朱红', '橘红', '紫色'],
    direction: '南方',
    habit: '多晒太阳，和热情的人见面，把想法说出来，都能给你添一点火的温度。',
  },
  土: {
    colours: ['米黄', '棕色'],
    direction: '东北、西南',
    habit: '按时吃饭，整理房间，把答应的事一件件做完，都能给你添一点土的安稳。',
  },
  金: {
    colours: ['白色', '金色'],
    direction: '西方',
    habit: '列清单，断舍离，该拒绝时说不，都能给你添一点金的利落。',
  },
  水: {
    colours: ['墨黑', '深蓝'],
    direction: '北方',
    habit: '多喝水，早点睡，给自己留一段发呆的时间，都能给你添一点水的灵动。',
  },
};

/** What the 用神 does for a person. */
const helps: Record<Role, string> = {
  同类: '它是你的同伴，让你不再一个人用力。',
  食伤: '它是你的出口，让多余的力气变成作品。',
  财星: '它是你的目标，让想法落到实处。',
  官杀: '它是你的尺子，让力量有方向。',
  印星: '它是你的靠山，让你先被滋养，再去付出。',
};

/**
 * In the order of the branches from 子 to 亥, since partner picks an animal by the index of its
 * branch.
 */
const animals = '鼠牛虎兔龙蛇马羊猴鸡狗猪';
/**
 * Reaches eight because a chart with an hour has eight signs; without the hour there are six.
 */
const digits = '零一二三四五六七八';

/**
 * What remains are the sections built as items. A new section on the page that is not excluded
 * here must get an entry in questions before the types agree.
 */
type ItemKey = Exclude<
  keyof BaziHomePage,
  'title' | 'content' | 'huo' | 'tu' | 'jin' | 'mu' | 'shui'
>;

/**
 * An empty list means that the section suggests no questions.
 */
const questions: Record<ItemKey, string[]> = {
  yinYang: ['我的性格里，哪一面藏得最深？', '怎样让动和静更平衡？'],
  qiangRuo: ['我适合自己做，还是和人合作？', '累的时候，我该怎样恢复元气？'],
  geJu: ['什么样的工作最适合我？', '我的天赋在哪里？'],
  yongShen: ['今年怎样借到更多的力？', '我身边谁能帮到我？'],
  xingYunColor: [],
  xingYunDirection: [],
  qiHePartner: ['我适合和怎样的人在一起？', '我的缘分什么时候来？'],
};

const readers = ['小满', '知夏', '远舟'].map((name) => `/pictures/avatar/${name}.svg`);

function item<Result>(
  key: ItemKey,
  result: Result,
  baseExplain: string,
  detailExplain = '',
): BaziSummaryItem<Result> {
  return {
    result,
    baseExplain,
    detailExplain,
    recommendQuestions: questions[key].map((question) => ({ question, avatars: readers })),
    masterInfo: birthMasters.junior,
  };
}

/** The page that explains a chart to somebody who has never seen one. */
export function summaryOf(birth: Birth, lateZiHour = false): BaziHomePage {
  // The page reckons by true solar time whatever the caller uses elsewhere, so its day or hour can
  // differ from a chart reckoned by the clock.
  const pillars = pillarsOf(birth, { trueSolarTime: true, lateZiHour });
  const character = characterOf(pillars);
  const { self, own, support, strength, pattern, useful } = character;
  const { image, nature } = selves[self]!;
  // A month branch of 午 gives 夏天, and with 丙 as the day stem the title becomes 夏天的太阳.
  const season = seasons.find(([branches]) => branches.includes(branchOf(pillars.month)))![1];
  const remedy = remedies[useful];
  // The role is relative to the day stem, so it has to be read from the shares of this person and
  // cannot be fixed per element.
  const role = character.shares.find(({ element }) => element === useful)!.role;

  return {
    title: `${season}的${image}`,
    content: `你的日主是${self}${own}，生在${season}。${nature}${strengths[strength]}`,
    ...rings(character),
    yinYang: balance(pillars),
    qiangRuo: item(
      'qiangRuo',
      strength,
      '强弱说的是命盘里有多少力量在支持你，不是好坏，也不是身体的强弱。',
      `支持${self}${own}的五行一共占${support}%。${strengths[strength]}`,
    ),
    geJu: item(
      'geJu',
      pattern,
      '格局看的是出生的月份给了你什么，它像一个人最顺手的做事方式。',
      patterns[pattern],
    ),
    yongShen: item(
      'yongShen',
      useful,
      '用神是最能让你的命盘平衡的五行，可以把它当作生活里的补给。',
      `你的用神是${useful}。${helps[role]}${remedy.habit}`,
    ),
    xingYunColor: item(
      'xingYunColor',
      remedy.colours.map((colour) => `/pictures/swatch/${colour}.svg`),
      `${useful}的颜色：${remedy.colours.join('、')}。`,
    ),
    xingYunDirection: item('xingYunDirection', remedy.direction, `${useful}所在的方位。`),
    qiHePartner: partner(pillars, useful),
  };
}

const branchOf = (pillar: Pillars['year']) => pillar.getEarthBranch().getName();

function rings({ shares, own }: Character) {
  // The ring is marked as riZhu when it is the element of the day stem itself.
  const ring = (wanted: Element): BaziElementInfo => {
    const { share, gods } = shares.find(({ element }) => element === wanted)!;
    return { proportion: share, riZhu: wanted === own, tgGod: gods };
  };
  return { huo: ring('火'), tu: ring('土'), jin: ring('金'), mu: ring('木'), shui: ring('水') };
}

function balance(pillars: Pillars) {
  const signs = listed(pillars).flatMap((pillar) => [
    pillar.getHeavenStem().getName(),
    branchOf(pillar),
  ]);
  // Stem and branch of one pillar are both yang or both yin, so the counts are even. 甲子, 乙丑, 丙寅
  // give 4 yang and 2 yin; an equal split, 4 and 4, can happen only when the hour is known.
  const yang = signs.filter((sign) => '甲丙戊庚壬子寅辰午申戌'.includes(sign)).length;
  const yin = signs.length - yang;
  const detail =
    yang === yin
      ? '你的阴阳各占一半，动得起来，也静得下去。'
      : yang > yin
        ? '你的阳更多，习惯先行动、先表达。慢下来听一听，会看得更清楚。'
        : '你的阴更多，习惯先观察、先体会。想好了就说出来，别人才知道你的好。';
  return item(
    'yinYang',
    `${digits[yang]}阳${digits[yin]}阴`,
    '阳是向外的行动，阴是向内的感受。每个人都两样都有，只是多少不同。',
    detail,
  );
}

/** The animals whose branches join with that of the year. */
function partner({ year }: Pillars, useful: Element) {
  // The year pillar changes with the solar terms, so somebody born in January still has the animal
  // of the year before.
  const branch = year.getEarthBranch();
  // For 子 these are 丑, which combines with it, and 辰 and 申, four and eight steps on, which gives
  // 牛、龙、猴.
  const fitting = [branch.getCombine(), branch.next(4), branch.next(8)];
  const names = fitting.map((each) => animals[each.getIndex()]);
  return item(
    'qiHePartner',
    `属${names.join('、')}`,
    `你属${animals[branch.getIndex()]}，和属${names.join('、')}的人容易合拍：一个六合，两个三合。`,
    `命盘里${useful}多的人也能补上你需要的力量。合拍只是开始，走得远靠的是好好说话。`,
  );
}
