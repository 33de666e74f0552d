import { useEffect, useState } from 'react';
import { checkInviteActive, type InviteActivity } from '#/api/invitations';

const HOUR = 3_600_000;
const MINUTE = 60_000;

const twoDigits = (amount: number) => String(Math.floor(amount)).padStart(2, '0');

function timeLeftFormatted(end: number) {
  const left = Math.max(0, end - Date.now());
  return [left / HOUR, (left % HOUR) / MINUTE, (left % MINUTE) / 1000].map(twoDigits);
}

/** In ms; undefined when the activity does not say. */
function endOf({ countdownTimeStamp, activityDuration }: InviteActivity) {
  if (countdownTimeStamp) return countdownTimeStamp;
  return activityDuration ? Date.now() + activityDuration * HOUR : undefined;
}

export const offerUnits = ['时', '分', '秒后失效'];

/** Hours, minutes and seconds for which the invitation offer lasts; undefined while that is not known. */
export function useOfferLeft() {
  const [end, setEnd] = useState<number>();
  const [parts, setParts] = useState<string[]>();

  useEffect(() => {
    checkInviteActive().then(
      ({ content }) => content && setEnd(endOf(content)),
      // The boxes stay as they are.
      () => {},
    );
  }, []);
  useEffect(() => {
    if (end === undefined) return;
    const show = () => setParts(timeLeftFormatted(end));
    show();
    const timer = setInterval(show, 1000);
    return () => clearInterval(timer);
  }, [end]);

  return parts;
}
