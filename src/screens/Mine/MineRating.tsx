import { useEffect, useState } from 'react';
import { goFeedback, plea, ScoreModal } from '#/features/rating';
import { NavigationService } from '#/navigation/service';
import { checkScorePop, requestReview } from './checkScorePop';

/** Asks for a rating once while the tab lives, if the server wants that. */
export function MineRating() {
  const [visible, setVisible] = useState(false);
  useEffect(() => checkScorePop(() => setVisible(true)), []);

  const leave = (then?: () => void) => () => {
    setVisible(false);
    then?.();
  };
  return (
    <ScoreModal
      {...plea}
      visible={visible}
      onClose={leave()}
      onRoast={leave(() => goFeedback(NavigationService))}
      onUpdate={leave(requestReview)}
    />
  );
}
