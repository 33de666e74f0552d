/*
 * Asks on each focus whether the rules are signed, and raises the sheet only if the answer is
 * exactly 0; a reply without content leaves it down. This component owns the visibility, the
 * countdown and the signing, and the sheet only reports back.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { getUserAgreement, getUserAgreementSign } from '#/api/counsellors';
import { showToast } from '#/shell/toast';
import { StandardModal } from './StandardModal';

const SECONDS_TO_READ = 15;

/** Covers the workbench until the counsellor has signed the rules. */
export function ServiceAgreement() {
  const [visible, setVisible] = useState(false);
  const [countdown, setCountdown] = useState(SECONDS_TO_READ);

  useFocusEffect(
    useCallback(() => {
      // A reply that comes after the page has lost focus is dropped, or the sheet would open over
      // another page.
      let isHere = true;
      getUserAgreement().then(
        ({ content }) => isHere && setVisible(content?.isAgreementSign === 0),
        () => {}, // The next focus asks again.
      );
      return () => {
        isHere = false;
      };
    }, []),
  );

  const isCounting = visible && countdown > 0;
  // Depends on isCounting rather than on the seconds, so one interval serves the whole count.
  // Hidden at 9, the count stops and later goes on from 9; at 0 the interval is cleared.
  useEffect(() => {
    if (!isCounting) return;
    const ticker = setInterval(() => setCountdown((left) => Math.max(0, left - 1)), 1000);
    return () => clearInterval(ticker);
  }, [isCounting]);

  async function handleAgreement() {
    // Of a call without a reply the client has told the user.
    const reply = await getUserAgreementSign().catch(() => undefined);
    if (!reply) return;
    if (!reply.success) return showToast(reply.errorMsg || '签署失败，请重试');
    showToast('签署成功');
    setVisible(false);
  }

  return (
    <StandardModal
      visible={visible}
      countdown={countdown}
      onConfirm={handleAgreement}
      onClose={() => setVisible(false)}
    />
  );
}
