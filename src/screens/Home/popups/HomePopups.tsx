import { useIsFocused } from '@react-navigation/native';
import { navigate } from '#/navigation/service';
import { later } from '#/ui/later';
import type { usePopups } from './usePopups';

const ChannelSource = later(async () => (await import('./ChannelSource')).ChannelSource);
const OrderPopup = later(async () => (await import('./OrderPopup')).OrderPopup);

/**
 * The popups over the home tab. They would cover the other tabs too, so one that comes late waits
 * until the user is back. Apart from the page, which would be drawn at each change of tabs.
 */
export function HomePopups({ popups, closePoll, closeOrder }: ReturnType<typeof usePopups>) {
  const isInFront = useIsFocused();

  function checkOrder() {
    closeOrder();
    navigate('QuestionHistory');
  }

  return (
    <>
      {popups.pollOptions && (
        <ChannelSource
          showPopup={popups.showsPoll && isInFront}
          data={popups.pollOptions}
          onClose={closePoll}
        />
      )}
      {popups.order && (
        <OrderPopup
          isVisible={popups.showsOrder && isInFront}
          data={popups.order}
          onClose={closeOrder}
          onCheck={checkOrder}
        />
      )}
    </>
  );
}
