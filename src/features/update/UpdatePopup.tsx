/*
 * Asks the store check once on mounting and shows its result in the card. The texts are read from
 * `Update`; only the visibility is state here.
 */
import { useEffect, useState } from 'react';
import { Update } from './storeUpdate';
import { UpdateCard } from './UpdateCard';

/** Sends users of an iPhone to the store when there is a newer version. */
export function UpdatePopup() {
  const [visible, setVisible] = useState(false);

  useEffect(() => {
    const gone = new AbortController();
    // Nothing here subscribes to `Update`: the render that follows `setVisible(true)` is what
    // picks up its version and notes.
    void Update.getUpdateStatus(gone.signal).then(() => setVisible(Update.visible));
    return () => gone.abort();
  }, []);

  return (
    <UpdateCard
      visible={visible}
      version={Update.version}
      notes={Update.contentList}
      picture={Update.updateBg}
      mustUpdate={Update.mustUpdate}
      onUpdate={Update.updateBind}
      onLater={() => {
        setVisible(false);
        Update.setVisibleStatus(false);
      }}
    />
  );
}
