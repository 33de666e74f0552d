/*
 * Lists the reasons for blocking and for reporting a customer, and appends an accepted report to
 * the `userReports` of whoever sent it. A report passes four checks in turn; `refuse` throws at
 * the first that fails, so nothing is stored then.
 */
import type { Reasons, UserFeedback } from '#/api/userActions';
import { type Area, get, post, refuse } from '../server/area';

declare module '../server/state' {
  interface Person {
    /** What this counsellor has told the staff about customers. */
    userReports: UserFeedback[];
  }
}

const forBlocking = [
  '言语辱骂或骚扰',
  '恶意差评或威胁',
  '反复占麦不咨询',
  '发布广告或引流',
  '其他原因',
];
const forReporting = [
  '言语不当',
  '疑似未成年人',
  '有自伤倾向，需要关注',
  '诱导私下交易',
  '其他内容',
];

/** What a counsellor can hold against a customer. */
export const userReports: Area = {
  person: () => ({ userReports: [] }),
  routes: [
    get('/lumi-user/user/blacklist/reason', (): Reasons => ({ reasons: forBlocking })),
    get('/lumi-user/user/feedback/reason', (): Reasons => ({ reasons: forReporting })),

    post<UserFeedback>('/lumi-user/user/feedback', ({ state, person, body }) => {
      if (person.userType !== 2) refuse('没有操作权限');
      if (!state.byId(body.feedbackedUserId)) refuse('用户不存在');
      if (!forReporting.includes(body.feedbackType)) refuse('请选择您的反馈内容');
      // Six images pass and seven are refused; a report without the field passes too, as
      // `undefined > 6` is false.
      if (body.feedbackImages?.length > 6) refuse('最多上传6张截图');
      person.userReports.push(body);
      return true;
    }),
  ],
};
