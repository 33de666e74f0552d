/*
 * Holds the state of the steps that lead to a love portrait and moves from one to the next.
 * Picking a profile closes the picker and, after a pause, opens the gender question; its answer
 * opens the payment, and success leads to the report. The profile and gender stay in state for the
 * payment to use.
 */
import { useEffect, useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import type { ArchiveProfile } from '#/api/profiles';
import { type Action, addThenPick, pick } from '#/features/profiles/gatherProfiles';
import { withProfiles } from '#/features/profiles/withProfiles';
import { NavigationService, navigate } from '#/navigation/service';
import { GenderEnum } from './codes';

/** The picker has slid away by then. */
const PICKER_CLOSING = 300;

/** The road to a portrait: a profile, the partner's gender, the payment. `PurchaseRoad` draws it. */
export function useSelectArchive({ onPaySuccess }: { onPaySuccess?: () => void } = {}) {
  const [visible, setVisible] = useState(false);
  const [genderConfirmVisible, setGenderConfirmVisible] = useState(false);
  const [gender, setGender] = useState(GenderEnum.Female);
  const [archiveData, setArchiveData] = useState<Partial<ArchiveProfile>>({});
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Leaving during the pause cancels the gender question. The ref is read at cleanup, so it is the
  // latest timer that is cleared.
  useEffect(() => () => clearTimeout(timer.current), []);

  function askForGender(profile: Partial<ArchiveProfile> = {}) {
    setArchiveData(profile);
    reportBuryingPoint('love_portrait_introduce_profile_select', {});
    setGenderConfirmVisible(true);
  }

  function onSelectArchive() {
    // Belongs to one press. A second answer from the same picker would otherwise go back one page
    // too many.
    let isAnswered = false;
    const picked: Action = (result) => {
      if (isAnswered) return;
      isAnswered = true;
      NavigationService.goBack();
      timer.current = setTimeout(() => askForGender(result?.data[0]), PICKER_CLOSING);
    };
    // Without any profile the user has to add one before picking.
    withProfiles(({ profilesCount }) => (profilesCount ? pick : addThenPick)(1, picked));
    reportBuryingPoint('love_portrait_introduce_test_entry_click', {});
  }

  return {
    gender,
    visible,
    genderConfirmVisible,
    archiveData,
    setGenderConfirmVisible,
    onSelectArchive,
    // The gender question is not closed here; that is left to `setGenderConfirmVisible`.
    onGenderConfirm(chosen: GenderEnum) {
      setGender(chosen);
      setVisible(true);
    },
    onSuccess({ reportId }: { reportId: Id }) {
      setVisible(false);
      navigate('LovePortraitReportDetail', { reportId });
      onPaySuccess?.();
    },
    onClose: () => setVisible(false),
  };
}
