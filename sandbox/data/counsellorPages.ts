/*
 * Keeps the seeded public pages of counsellors by user id and hands them out in pieces.
 * staffNotesOn gives the professional facts, with blank ones for an unknown id, while
 * seededBirthday and filledInBy give undefined there. filledInBy turns the compact row into a
 * schedule and an introduction, filling in the days and working out whether the hours cross
 * midnight. Paths of pictures and voice are put together here, so the rows hold bare scene names.
 */
import type { CounselorIntroduce, OnlineSchedule } from '#/api/counsellors';

/** What the staff have written down about a counsellor for the public page. */
interface StaffNotes {
  mbti: string;
  styles: string[];
  certificates: string[];
  years: number;
  /** Of service, from before the sandbox began to count. */
  minutes: number;
}

/**
 * Extends the notes, so a whole page can be returned where StaffNotes are asked for; the extra
 * fields travel along at run time.
 */
interface Page extends StaffNotes {
  birthday: string;
  /** The counsellor's own words, and the staff's where they wrote some. */
  own: string;
  /**
   * When this is left out, introduceDetailed becomes null.
   */
  staff?: string;
  /**
   * Start and end are zero-padded 24-hour HH:MM, which the comparison in filledInBy relies on.
   * Days run from 1 to 7; leave them out for every day.
   */
  hours: [start: string, end: string, days?: number[]];
  /** Names of drawn scenes. */
  scenes: string[];
}

/**
 * Wordings of the platform's own certificates, kept once so that they read alike on every page.
 */
const listener = '平台认证倾听师';
const reader = '平台认证卡牌咨询师';
const astrologer = '平台认证星图咨询师';
const scholar = '平台认证生辰咨询师';

/** By user id. */
const pages: Record<string, Page> = {
  200003: {
    birthday: '1988-01-06',
    mbti: 'INTJ',
    styles: ['条理清楚', '务实'],
    certificates: [astrologer, '职业生涯规划师'],
    years: 5,
    minutes: 12_900,
    own: '做过八年人力资源，现在用星图陪人想清楚去留。带着具体的选择来，我们一条一条摆开看。',
    hours: ['19:30', '22:30', [2, 4, 6]],
    scenes: ['dawn', 'night'],
  },
  200004: {
    birthday: '1998-10-21',
    mbti: 'INFJ',
    styles: ['温柔细腻', '不评判', '给出下一步'],
    certificates: [reader, astrologer, '婚姻家庭咨询师'],
    years: 6,
    minutes: 86_420,
    own: '你好，我是青禾。六年里，我听过一万多段心事，最常见的那一句是“我是不是想太多了”。\n我习惯先听你把事情讲完，再一起看牌和星图：哪些是对方的课题，哪些是你真正在意的。我不替你做决定，也不说吓人的话。\n如果你正卡在一段关系或一份工作里，带一个最想问的问题来就好。结束时，你会带走一件明天就能做的小事。',
    hours: ['19:00', '23:00'],
    scenes: ['night', 'dawn', 'lake'],
  },
  200010: {
    birthday: '1991-11-09',
    mbti: 'ENFJ',
    styles: ['直接', '有耐心'],
    certificates: [reader, listener],
    years: 9,
    minutes: 31_260,
    own: '放不下的事，说出来就轻一半。',
    staff:
      '子墨从业九年，擅长梳理分手与复合中的反复。他说话直接，却总会留出时间，让你把没说完的话说完。',
    hours: ['20:00', '01:00'],
    scenes: ['lake', 'night'],
  },
  200021: {
    birthday: '1994-03-08',
    mbti: 'ENFP',
    styles: ['一针见血', '轻松'],
    certificates: [reader, astrologer],
    years: 8,
    minutes: 78_300,
    own: '三张牌，看清一段关系里的你、对方和你们之间。暧昧期的猜来猜去，交给我来翻译。',
    hours: ['20:30', '00:30'],
    scenes: ['night', 'dusk'],
  },
  200022: {
    birthday: '1992-07-05',
    mbti: 'ISFJ',
    styles: ['守口如瓶', '温和'],
    certificates: [reader, '婚姻家庭咨询师'],
    years: 7,
    minutes: 44_150,
    own: '婚姻里有些话，对熟人反而说不出口。你可以匿名来，我会认真听，也会如实说。',
    hours: ['14:00', '22:00', [1, 2, 3, 4, 5]],
    scenes: ['dusk', 'lake'],
  },
  200023: {
    birthday: '1990-09-12',
    mbti: 'ISTJ',
    styles: ['严谨', '讲得明白'],
    certificates: [scholar, astrologer],
    years: 10,
    minutes: 19_870,
    own: '看生辰，看的是节奏：什么时候该用力，什么时候宜蓄力。我会把依据讲给你听，不只给结论。',
    hours: ['19:00', '22:00', [1, 3, 5, 7]],
    scenes: ['dawn', 'lake'],
  },
  200024: {
    birthday: '1987-05-03',
    mbti: 'INFP',
    styles: ['不催促', '稳定陪伴'],
    certificates: [listener, '应用心理学硕士', '正念引导师'],
    years: 11,
    minutes: 27_540,
    own: '睡不着、心里乱的时候，不必先想好怎么说。我们从一次慢一点的呼吸开始。',
    hours: ['22:00', '02:00'],
    scenes: ['lake', 'dusk'],
  },
  200025: {
    birthday: '1995-02-04',
    mbti: 'INTP',
    styles: ['视野开阔', '从容'],
    certificates: [reader, astrologer, scholar],
    years: 15,
    minutes: 128_640,
    own: '工具只是镜子，照见的始终是你自己。',
    staff:
      '云岫从业十五年，是平台的咨询师督导。她会按问题选用卡牌、星图或生辰，尤其擅长人生转折处的长线梳理：换城市、换行业、走进或走出一段关系。',
    hours: ['10:00', '17:00', [2, 3, 4, 6]],
    scenes: ['dusk', 'night', 'dawn'],
  },
  200026: {
    birthday: '1993-08-10',
    mbti: 'ESTJ',
    styles: ['干脆', '重实际'],
    certificates: [scholar],
    years: 12,
    minutes: 23_130,
    own: '开过店，也关过店。聊事业和钱，我先问账，再看盘。',
    hours: ['12:00', '20:00', [6, 7]],
    scenes: ['dawn', 'dusk'],
  },
  200027: {
    birthday: '1996-06-02',
    mbti: 'ESFP',
    styles: ['像朋友', '有画面感'],
    certificates: [reader],
    years: 3,
    minutes: 5790,
    own: '反复做的梦，和反复想起的人，往往在说同一件事。来讲给我听吧。',
    hours: ['21:00', '23:30', [3, 5, 6]],
    scenes: ['night', 'lake'],
  },
  200028: {
    birthday: '1997-12-07',
    mbti: 'ENTP',
    styles: ['逻辑清晰', '鼓励'],
    certificates: [astrologer],
    years: 2,
    minutes: 4110,
    own: '考研还是工作，留下还是跳槽？我陪你找到自己的长处，再把选项排个序。',
    hours: ['18:30', '22:00', [1, 2, 4]],
    scenes: ['dawn', 'night'],
  },
  200029: {
    birthday: '1989-04-11',
    mbti: 'ESFJ',
    styles: ['共情', '不偏不倚'],
    certificates: [listener, '婚姻家庭咨询师'],
    years: 7,
    minutes: 33_480,
    own: '两个人总为同一件事争吵，多半是有一句话还没被听见。我们一起把它找出来。',
    hours: ['09:30', '15:00', [1, 2, 3, 4, 5]],
    scenes: ['dusk', 'dawn'],
  },
};

/**
 * Serves every id without a page. It is one shared object, so callers must not change its lists: a
 * style pushed here would show up for all of those ids.
 */
const unknown: StaffNotes = {
  mbti: '',
  styles: [],
  certificates: [],
  years: 1,
  minutes: 0,
};

/**
 * An id without a page gets years 1 and minutes 0 instead of undefined, so callers can read the
 * fields without a check.
 */
export const staffNotesOn = (userId: string): StaffNotes => pages[userId] ?? unknown;

/**
 * Undefined for an id without a page, unlike the notes above, so a caller has to handle a missing
 * birthday.
 */
export const seededBirthday = (userId: string) => pages[userId]?.birthday;

export const scenePicture = (name: string) => `/pictures/counsellor/scene/${name}.svg`;

/**
 * One recording serves all the seeded pages. Its length is written by hand, so it has to change
 * along with the sound.
 */
export const VOICE = { name: 'counsellor/voice.wav', seconds: 6 };

/** What a seeded counsellor has filled in; nothing for anybody else. */
export function filledInBy(userId: string) {
  const page = pages[userId];
  // Undefined rather than an object of empty fields, so that spreading the result leaves the
  // defaults of presentedAtFirst in place.
  if (!page) return undefined;
  // A missing third entry takes the default of all seven days, as for 200004; 200003 keeps its 2,
  // 4 and 6.
  const [onlineStartTime, onlineEndTime, repeatDaysList = [1, 2, 3, 4, 5, 6, 7]] = page.hours;
  // Comparing the strings works because both are zero-padded: '19:00' to '23:00' is the same day,
  // while '20:00' to '01:00' is not and ends after midnight. Equal times would also give false.
  const sameDay = onlineStartTime < onlineEndTime;
  // Where a row names its days, repeatDaysList is the row's own array; presentedAtFirst clones it
  // before handing it on.
  const schedule: OnlineSchedule = { onlineStartTime, onlineEndTime, sameDay, repeatDaysList };
  const introduce: CounselorIntroduce = {
    introduceBrief: page.own,
    introduceDetailed: page.staff ?? null,
    carouselImage: page.scenes.map(scenePicture),
    voiceUrl: `/sounds/${VOICE.name}`,
    voiceTime: VOICE.seconds,
  };
  return { schedule, introduce };
}

/** What people like to ask, by field. */
export const questionsByField: Record<string, string> = {
  感情: '这段感情接下来会怎么走？',
  复合: '我们还有重新开始的可能吗？',
  暧昧: 'TA对我是什么感觉？',
  婚姻: '我们总为同一件事争吵，该怎么办？',
  家庭: '怎样和父母好好说话？',
  人际: '这段友情还值得继续吗？',
  事业: '明年适合换一个方向吗？',
  职场: '现在的工作，该留还是该走？',
  财富: '今年的收支要留意什么？',
  学业: '备考的状态怎么调整？',
  情绪: '最近总是睡不好，我怎么了？',
  成长: '我真正擅长的是什么？',
};
