/*
 * Sends the day's check-in once the page says it is due, and draws the title bar, the calendar
 * sheet and the two prize popups around it. An effect opens the sheet and calls signIn. A good
 * reply goes to the sheet's line, to a celebration and, through signSuccessCb, to the page, whose
 * record comes back as dailyData. That record decides whether the calendar button reopens the
 * sheet or starts a new attempt, and whether a pressed day shows prizes received or a preview.
 */
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import { useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import {
  type SignDay,
  type SignPrize,
  type SignRecord,
  type SignResult,
  signIn,
} from '#/api/checkIn';
import { EvaluateType, useEvaluate } from '#/features/rating/EvaluateProvider';
import { showToast } from '#/shell/toast';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { IconButton } from '#/ui/IconButton';
import { TitleBar } from '#/ui/Screen';
import { Theme } from '#/ui/theme';
import { CalendarSheet } from './CalendarSheet';
import { RewardPopup } from './RewardPopup';
import { type RewardReceivedHandle, RewardReceivedPopup } from './RewardReceivedPopup';
import { nextPrizeLine, prizesOfToday, prizesToShow } from './strip';

interface Props {
  dailyData?: SignRecord;
  /** The check-in is due or done. */
  isSignedInToday: boolean;
  signSuccessCb: (result: SignResult) => void;
}

const RECEIVED = '您已获得奖励';

/** The title bar and what hangs from it: the check-in itself, its calendar and its prizes. */
export function RewardNav({ dailyData, isSignedInToday, signSuccessCb }: Props) {
  const closePage = useClosePage();
  const { onEvaluateInit } = useEvaluate();
  /** Its caller knows the day to be done, and the record knows better. */
  const [wasSignedIn] = useState(isSignedInToday);
  const [isSheetOpen, setSheetOpen] = useState(false);
  const [attempt, setAttempt] = useState(1);
  const [line, setLine] = useState('');
  const [isPreviewOpen, setPreviewOpen] = useState(false);
  const [preview, setPreview] = useState<SignPrize[]>([]);
  const received = useRef<RewardReceivedHandle>(null);

  // Prizes open the popup; a day without them gets a toast and the rating prompt's event instead,
  // so the two never come together.
  function celebrate(result: SignResult) {
    const prizes = prizesOfToday(result);
    if (prizes) received.current?.show(RECEIVED, prizes);
    else {
      showToast('打卡成功');
      onEvaluateInit(EvaluateType.CheckinSuccessful);
    }
  }

  // The record is not among the dependencies, so its arrival does not send a second check-in. A
  // new attempt number does.
  useAskingEffect(
    (isCurrent) => {
      if (!isSignedInToday) return;
      // Who comes back to a check-in that is done is here before the record, and is not told again.
      const hadRecord = typeof dailyData?.signInStatus === 'boolean';
      // A record that says false wins over wasSignedIn, since ?? passes on only for null or
      // undefined. A failure is then told to the user, while for a day already done it stays
      // silent.
      const isDone = dailyData?.signInStatus ?? wasSignedIn;
      setSheetOpen(true);
      signIn().then(
        ({ success, content, errorMsg }) => {
          if (!isCurrent()) return;
          if (!success || !content) {
            if (!isDone) showToast(errorMsg || '打卡失败，请重试');
            return;
          }
          setLine(nextPrizeLine(content));
          if (hadRecord) celebrate(content);
          signSuccessCb(content);
        },
        () => {}, // The client has told the user.
      );
    },
    [isSignedInToday, attempt],
  );

  function bindPreview(day: SignDay) {
    const prizes = prizesToShow(day);
    if (!prizes || !dailyData) return;
    // With a run of 3 days, day 3 shows its prizes as received and day 7 (3 < 7) opens the
    // preview.
    if (dailyData.consecutiveDays >= day.days) {
      reportBuryingPoint('popup_click', { name: '查看已领奖项' });
      received.current?.show(RECEIVED, prizes);
    } else {
      setPreview(prizes);
      setPreviewOpen(true);
      reportBuryingPoint('preview_click', { name: '预览奖项' });
    }
  }

  /** Also tries a check-in again that did not succeed. */
  function openCalendar() {
    // Raising the number runs the effect again, and that opens the sheet by itself.
    if (dailyData?.signInStatus) setSheetOpen(true);
    else setAttempt(attempt + 1);
  }

  const calendar = <IconButton icon={CalendarCheck} label="打卡日历" onPress={openCalendar} />;
  return (
    <>
      {!isSheetOpen && (
        <TitleBar
          title="正念打卡"
          onBack={isSignedInToday ? closePage : null}
          right={isSignedInToday && calendar}
        />
      )}
      <CalendarSheet
        visible={isSheetOpen}
        record={dailyData}
        line={line}
        onDay={bindPreview}
        onClose={() => setSheetOpen(false)}
        onLeave={closePage}
      />
      <Theme mode="day">
        <RewardPopup visible={isPreviewOpen} setVisible={setPreviewOpen} list={preview} />
        <RewardReceivedPopup ref={received} />
      </Theme>
    </>
  );
}
