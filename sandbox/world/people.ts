import type { PersonBase, UserType } from '../server/state';

/** Everybody who is there from the start. One phone number may stand for several identities. */
export interface Account {
  account: string;
  userId: string;
  userType: UserType;
  nickname: string;
  genderStr: '男' | '女';
  /** Came by WeChat and has bound no phone. */
  phoneless?: true;
}

/** People whose user id follows from the last two digits of their number. */
const numbered = (userType: UserType, first: number, names: [string, Account['genderStr']][]) =>
  names.map(
    ([nickname, genderStr], place): Account => ({
      account: `138000000${first + place}`,
      userId: `${userType}000${first + place}`,
      userType,
      nickname,
      genderStr,
    }),
  );

export const accounts: Account[] = [
  { account: '13800000001', userId: '100001', userType: 1, nickname: '小满', genderStr: '女' },
  { account: '13800000002', userId: '100002', userType: 1, nickname: '阿洛', genderStr: '男' },
  { account: '13800000003', userId: '100003', userType: 1, nickname: '知夏', genderStr: '女' },
  { account: '13800000003', userId: '200003', userType: 2, nickname: '知夏老师', genderStr: '女' },
  { account: '13800000003', userId: '300003', userType: 3, nickname: '客服知夏', genderStr: '女' },
  { account: '13800000004', userId: '200004', userType: 2, nickname: '青禾', genderStr: '女' },
  { account: '13800000005', userId: '300005', userType: 3, nickname: '客服小璐', genderStr: '女' },
  { account: '13800000006', userId: '100006', userType: 1, nickname: '远舟', genderStr: '男' },
  {
    account: '13800000007',
    userId: '100007',
    userType: 1,
    nickname: '南枝',
    genderStr: '女',
    phoneless: true,
  },
  {
    account: '13800000009',
    userId: '13800000009',
    userType: 1,
    nickname: '体验者',
    genderStr: '女',
  },
  { account: '13800000010', userId: '200010', userType: 2, nickname: '子墨', genderStr: '男' },
  { account: '13800000011', userId: '100011', userType: 1, nickname: '夜航', genderStr: '男' },
  { account: '13800000012', userId: '100012', userType: 1, nickname: '拾柒', genderStr: '男' },
  { account: '13800000013', userId: '100013', userType: 1, nickname: '念安', genderStr: '女' },
  // Counsellors who are live from the start.
  ...numbered(2, 21, [
    ['望舒', '女'],
    ['白露', '女'],
    ['闻溪', '男'],
    ['安然', '女'],
  ]),
  // Counsellors who are off air.
  ...numbered(2, 25, [
    ['云岫', '女'],
    ['砚舟', '男'],
    ['南星', '女'],
    ['既白', '男'],
    ['若棠', '女'],
  ]),
  // Customers with coins: three listen to 子墨, three visit whoever goes live, one asks them.
  ...numbered(1, 31, [
    ['晚风', '女'],
    ['一禾', '男'],
    ['橘子海', '女'],
    ['林间', '女'],
    ['阿屿', '男'],
    ['半糖', '女'],
    ['朝雾', '女'],
  ]),
  // The regulars of the other rooms.
  ...numbered(1, 41, [
    ['鹿鸣', '女'],
    ['初七', '男'],
    ['云朵', '女'],
    ['木棉', '女'],
    ['北岛以北', '男'],
    ['小野', '女'],
    ['清和', '男'],
    ['栗子', '女'],
  ]),
  // Fans of 青禾 who do nothing else.
  ...numbered(1, 51, [
    ['苏叶', '女'],
    ['阿澈', '男'],
    ['慢慢', '女'],
    ['想去海边看日落呀', '女'],
    ['江晚', '女'],
    ['陈皮糖', '男'],
    ['知更', '女'],
    ['小鹿', '女'],
    ['青柠', '女'],
    ['远山', '男'],
    ['半夏', '女'],
    ['温酒', '男'],
    ['七月', '女'],
    ['麦冬', '女'],
    ['向晚', '女'],
    ['白桃', '女'],
  ]),
];

export const who = {
  /** The customer who has some of everything. */
  customer: '13800000001',
  /** Has nothing yet. */
  newcomer: '13800000002',
  counsellor: '13800000004',
  agent: '13800000005',
  /** The counsellor who is live from the start. */
  host: '13800000010',
  /** A played customer whose coins last five minutes. */
  shortOfCoins: '13800000036',
  psychologist: '13800000024',
  /** Has four paid questions that wait for a live answer. */
  asker: '13800000013',
  playedAsker: '13800000037',
  leaving: '13800000006',
  /** Its code is always 123456. */
  review: '13800000009',
} as const;

export const isNewCustomer = ({ account, userType, joinedAt }: PersonBase) =>
  userType === 1 && (account === who.newcomer || Date.now() - joinedAt < 86_400_000);

/** A customer whom the sandbox plays. */
export const isPlayedCustomer = (account: string) => /^138000000(3[1-7]|4[1-8])$/.test(account);

/** Blocked by the customer and by the counsellor, so that the two can still meet each other. */
export const blockedByCustomer = '100011';
export const blockedByCounsellor = '100012';

/** 1 male, 2 female. */
export const genderOf = ({ genderStr }: Pick<Account, 'genderStr'>) => (genderStr === '男' ? 1 : 2);
