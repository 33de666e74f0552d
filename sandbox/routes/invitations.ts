/*
 * Keeps an invite code for each person and a list of those who joined through it, and credits the
 * inviter with one reading per newcomer. The code is made on first request, travels in the shared
 * link, and comes back through the two web page routes, which find the inviter by it alone. Tasks
 * and records are worked out from the stored shares and invitations on each request, so no
 * separate progress has to be kept in step.
 */
import { randomBytes } from 'node:crypto';
import { format } from 'date-fns/format';
import type { InviteActivity, InvitePage, InviteTask } from '#/api/invitations';
import { tarotMasters } from '../data/masters';
import { type Area, get, post, refuse } from '../server/area';
import type { Person, State } from '../server/state';
import { who } from '../world/people';
import { addRight } from '../world/rights';

declare module '../server/state' {
  interface Person {
    /** What their links carry; empty until they first ask for it. */
    inviteCode: string;
    hasShared: boolean;
    /** Oldest first. */
    invited: { userId: string; time: number }[];
  }
}

const day = 86_400_000;
/**
 * The readings earned are credited to this master, and the task texts name the same one.
 */
const master = tarotMasters.junior;

const seeded = () => [
  { userId: '100031', time: Date.now() - 41 * day },
  { userId: '100035', time: Date.now() - 12 * day },
];

const recordsOf = (state: State, { invited }: Person) => ({
  recordList: invited.toReversed().flatMap(({ userId, time }) => {
    // An account that cannot be found, or lacks an avatar or nickname, gives an empty array here,
    // which flatMap drops from the list.
    const { avatar, nickname } = state.byId(userId) ?? {};
    const times = format(time, 'yyyy-MM-dd HH:mm');
    return avatar && nickname ? { avatar, nickname, times, content: '解读 +1 次' } : [];
  }),
});

/**
 * The three friend tasks read one shared count. With 2 invited they show 1/1, 2/3 and 2/5, and
 * only the first has finish 1; the cap keeps a fourth friend from showing as 4/3.
 */
const tasksOf = ({ hasShared, invited }: Person): InviteTask[] => [
  {
    pic: '/pictures/invite/task/0.svg',
    title: '分享一次',
    taskDesc: ['把邀请', '发给好友'],
    finish: Number(hasShared),
  },
  ...[1, 3, 5].map((friends) => ({
    pic: `/pictures/invite/task/${friends}.svg`,
    title: `邀请${friends}位好友`,
    taskDesc: [friends > 1 ? '累计得' : '得', `${friends}次解读`, master.nickname],
    progress: `${Math.min(invited.length, friends)}/${friends}`,
    finish: Number(invited.length >= friends),
  })),
];

/**
 * Codes start out empty, so without the truthiness test an empty code would match the first person
 * who never asked for one.
 */
const inviterOf = (state: State, code: unknown) =>
  state.people.find(({ inviteCode }) => inviteCode && inviteCode === code) ??
  refuse('邀请链接已失效');

export const invitations: Area = {
  person: ({ account }) => ({
    inviteCode: '',
    hasShared: false,
    invited: account === who.customer ? seeded() : [],
  }),
  routes: [
    get(
      '/invite/checkInviteActive',
      ({ person }): InviteActivity => ({
        state: Date.now() - person.joinedAt < 7 * day ? 1 : 3,
        countdownTimeStamp: person.joinedAt + 7 * day,
        activityDuration: 168,
      }),
    ),
    get(
      '/invite/queryInvitePage',
      ({ state, person }): InvitePage => ({
        task: { list: tasksOf(person) },
        record: recordsOf(state, person),
      }),
    ),
    get('/invite/queryOldUserInvitePage', ({ state, person }) => ({
      record: recordsOf(state, person),
    })),

    // Every share in the application calls it, so it earns nothing.
    get('/invite/firstShare', ({ visitor }) => {
      if (visitor) visitor.hasShared = true;
      return true;
    }),
    get('/invite/getInvitePic', ({ person }) => ({
      pic: `/pictures/invite/poster/${Buffer.from(person.nickname).toString('base64url')}.svg`,
    })),
    get('/verificationCode/getUserInfoCode', ({ person }) => {
      // Made once, as 18 hex digits, and kept: a new code on a later call would break the links
      // already sent.
      person.inviteCode ||= randomBytes(9).toString('hex');
      return person.inviteCode;
    }),

    // These two serve the invitation's web page, where nobody is logged in.
    get('/invite/inviter', ({ state, query }) => inviterOf(state, query.code).nickname),
    post('/invite/accept', ({ state, body }) => {
      const inviter = inviterOf(state, body.code);
      const phone = String(body.phone);
      if (!/^1\d{10}$/.test(phone)) refuse('请输入正确的手机号');
      // Must come before byPhoneOrNew, which would give the number an account and make every
      // newcomer look registered. It also keeps one number from earning the reward twice.
      if (state.byPhone(phone).length) refuse('这个手机号已经注册过了');
      const { userId } = state.byPhoneOrNew(phone)[0]!;
      inviter.invited.push({ userId, time: Date.now() });
      addRight(inviter, { masterInfoId: master.masterId, rightType: 1, rightNum: 1 });
      return true;
    }),
  ],
};
