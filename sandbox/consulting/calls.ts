import { type Call, refuse } from '../server/area';
import { settleDeadlines, wakeFor } from './deadlines';

/** An answer for counsellors alone. It sees every deadline as it stands at this moment. */
export const forCounsellor =
  <Content>(answer: (call: Call) => Content) =>
  (call: Call) => {
    if (call.person.userType !== 2) refuse('仅咨询师可以操作', 403);
    wakeFor(call.state, call.person);
    settleDeadlines(call.state);
    return answer(call);
  };
