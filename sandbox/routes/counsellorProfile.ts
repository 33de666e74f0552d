/*
 * Lets a counsellor read and change their own public presentation, notification switches and basic
 * record. Every handler passes the requester through `counsellor`, directly or by way of
 * `presented`, so people of another type are refused with 403. The setters check the body first
 * and write to `person` last, so a refused request leaves the record as it was. That order relies
 * on `refuse` not returning. The small predicates at the top serve both the setters and the
 * `editable` table, which decides what the last route accepts.
 */
import type {
  CounselorIntroduce,
  CounselorMeInfo,
  FieldChoice,
  OnlineSchedule,
  SkillChoice,
} from '#/api/counsellors';
import { showAsNow } from '../chats/messages';
import { fieldNames, skillNames } from '../data/counsellors';
import { type Area, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { flipSwitch, type NotifySwitch, switchesOf } from '../world/notifySwitches';

declare module '../server/state' {
  interface Person {
    /** By the switch's id: 1 on, 2 off. */
    counsellorSwitches: Record<string, number>;
  }
}

/**
 * Used both for the list that is shown and for the check on saving, so the two can't drift apart.
 * The extra skill is offered here only; the combobox of skills in the counsellors' routes uses the
 * bare `skillNames`.
 */
const skillsOnOffer = [...skillNames, '聊愈'];

const switches: NotifySwitch[] = [
  { id: 1, icon: 'question', title: '新订单提醒', describe: '有人向你提问或追问时通知你' },
  { id: 2, icon: 'live', title: '催开播提醒', describe: '有人在等你上线时通知你' },
  { id: 3, icon: 'message', title: '私聊消息', describe: '收到新的私聊消息时通知你' },
  { id: 4, icon: 'heart', title: '新增粉丝', describe: '' },
];

/**
 * Returns the same person, not a copy, so the handlers can write through the result. Since
 * `refuse` never yields a value, the type stays `Person` for the callers.
 */
const counsellor = (person: Person) =>
  person.userType === 2 ? person : refuse('只有咨询师可以使用此功能', 403);

const presented = (person: Person) => counsellor(person).presented;

/**
 * 1 means chosen and 2 not chosen, the same pair of numbers as the notification switches use.
 */
const selectOf = (chosen: string[], name: string) => (chosen.includes(name) ? 1 : 2);

function chosenFrom(onOffer: readonly string[], list: unknown): string[] {
  // The emptiness check can't be left to the next line: `every` is true for an empty list, and it
  // doesn't exist on something that isn't an array.
  if (!Array.isArray(list) || list.length === 0) refuse('请至少选择一项');
  if (!list.every((name) => onOffer.includes(name))) refuse('所选内容不存在');
  // Drops repeated names and keeps the order of first choice: A, B, A becomes A, B.
  return [...new Set(list)];
}

const isText = (value: unknown): value is string => typeof value === 'string';
const isFilled = (value: unknown) => isText(value) && value.trim() !== '';
/**
 * Two digits on both sides, from 00:00 to 23:59, so 9:30 and 24:00 fail. The fixed width is what
 * lets two times be compared as plain strings further down.
 */
const isTime = (value: unknown) => isText(value) && /^([01]\d|2[0-3]):[0-5]\d$/.test(value);
/**
 * An empty list fits, because `every` has nothing to reject. Callers that need at least one entry
 * must check that themselves.
 */
const isListOf = (value: unknown, fits: (entry: unknown) => boolean) =>
  Array.isArray(value) && value.every(fits);
/**
 * Both ends are included. `Number.isInteger` turns away numeric strings such as '2', so the
 * `Number` calls are there for the type checker and convert nothing.
 */
const isBetween = (value: unknown, least: number, most: number) =>
  Number.isInteger(value) && Number(value) >= least && Number(value) <= most;

/** What each field of the counsellor's own record takes. */
const editable = new Map<string, (value: unknown) => boolean>([
  ['nickname', (value) => isFilled(value) && String(value).length <= 16],
  ['avatar', isFilled],
  ['gender', (value) => isBetween(value, 1, 2)],
  ['birthday', (value) => isText(value) && /^\d{4}-\d\d-\d\d$/.test(value)],
  ['birthtime', isTime],
  ['region', (value) => isListOf(value, isFilled)],
]);

/** What a counsellor keeps up to date about themselves. */
export const counsellorProfile: Area = {
  person: () => ({ counsellorSwitches: {} }),
  routes: [
    get('/lumi-master/person/good-at/skill', ({ person }): { skills: SkillChoice[] } => {
      const { skills } = presented(person);
      return {
        skills: skillsOnOffer.map((name) => ({ skillName: name, select: selectOf(skills, name) })),
      };
    }),
    post('/lumi-master/person/good-at-setting/skill', ({ person, body }) => {
      // The left side is evaluated first, so somebody who isn't a counsellor gets the 403 before
      // the list is looked at.
      presented(person).skills = chosenFrom(skillsOnOffer, body.list);
      return true;
    }),

    get('/lumi-master/person/good-at/field', ({ person }): { fields: FieldChoice[] } => {
      const { fields } = presented(person);
      return {
        fields: fieldNames.map((name) => ({ fieldName: name, select: selectOf(fields, name) })),
      };
    }),
    post('/lumi-master/person/good-at-setting/field', ({ person, body }) => {
      const own = presented(person);
      const fields = chosenFrom(fieldNames, body.list);
      // Counted after repeats are removed, so seven entries of which two are equal still pass as
      // six. The assignment waits until after this check.
      if (fields.length > 6) refuse('最多勾选六个擅长领域');
      own.fields = fields;
      return true;
    }),

    get('/lumi-master/person/online-time/get', ({ person }) => presented(person).schedule),
    post<OnlineSchedule>('/lumi-master/person/online-time/set', ({ person, body }) => {
      const own = presented(person);
      const { onlineStartTime, onlineEndTime, sameDay, repeatDaysList } = body;
      if (!isTime(onlineStartTime) || !isTime(onlineEndTime)) refuse('时间格式不正确');
      // String order equals time order here, thanks to the fixed format. With `sameDay` set, 22:00
      // to 02:00 is refused since '02:00' sorts before '22:00'; without it the same pair passes as
      // a span over midnight. Equal times pass either way.
      if (sameDay && onlineEndTime < onlineStartTime) refuse('结束时间不能早于开始时间');
      // Days are whole numbers from 1 to 7. An empty list is accepted.
      if (!isListOf(repeatDaysList, (day) => isBetween(day, 1, 7))) refuse('重复日不正确');
      // Built from the four named values, so anything else in the body is not kept.
      own.schedule = { onlineStartTime, onlineEndTime, sameDay: Boolean(sameDay), repeatDaysList };
      return true;
    }),

    get('/lumi-master/person/introduce', ({ person }) => presented(person).introduce),
    post<CounselorIntroduce>('/lumi-master/person/update/introduce', ({ person, body }) => {
      const own = presented(person);
      const { introduceBrief, carouselImage, voiceUrl, voiceTime } = body;
      if (!isText(introduceBrief) || introduceBrief.length > 300) refuse('个人简介最多300字');
      if (!isListOf(carouselImage, isFilled) || carouselImage.length > 6) refuse('背景图最多6张');
      if (!isText(voiceUrl) || !isBetween(voiceTime, 0, 60)) refuse('录音时长不能超过60秒');
      // The old introduction is spread first, so fields that this form doesn't send survive the
      // update.
      own.introduce = { ...own.introduce, introduceBrief, carouselImage, voiceUrl, voiceTime };
      return true;
    }),

    get('/lumi-master/person/buttonState', ({ person }) =>
      switchesOf(switches, counsellor(person).counsellorSwitches),
    ),
    get('/lumi-master/person/editButtonState', ({ person, query }) =>
      flipSwitch(switches, counsellor(person).counsellorSwitches, query),
    ),

    post<Partial<CounselorMeInfo>>(
      '/lumi-master/counselor/editMeInfo',
      ({ state, person, body }) => {
        const { id, ...change } = body;
        // The id is compared as text, so it may arrive as a number or a string. It serves only as
        // a check and is never written, as it was taken out of `change` above.
        if (String(id) !== counsellor(person).userId) refuse('资料不存在，请重新进入页面');
        // Takes exactly one changed field per request. With no field at all the defaults give an
        // empty name, which `editable` doesn't contain, so the next line refuses it; with two
        // fields `others` has one entry and is refused too.
        const [[field = '', value] = [], ...others] = Object.entries(change);
        // After this line `change` holds a single key that is listed in `editable`. The
        // `Object.assign` below depends on that: without it a body could overwrite the person's
        // id, type or balance.
        if (others.length > 0 || !editable.get(field)?.(value)) refuse('资料填写有误');
        // Gender arrives as 1 or 2 but is kept as a word in `genderStr`, so it can't be assigned
        // like the other fields.
        if (field === 'gender') person.genderStr = value === 1 ? '男' : '女';
        else Object.assign(person, change);
        // Comes after the write, so that it is handed the person with the new values.
        showAsNow(state, person);
        return true;
      },
    ),
  ],
};
