import { memo } from 'react';
import { CardPopup } from './CardPopup';
import { FollowBuyPopup } from './FollowBuyPopup';
import { FollowSuggestionsPopup } from './FollowSuggestionsPopup';

/** On every page from which `handleGoAppendPay` can be called. */
export const FollowUpPopups = memo(function FollowUpPopups() {
  return (
    <>
      <CardPopup />
      <FollowSuggestionsPopup />
      <FollowBuyPopup />
    </>
  );
});
