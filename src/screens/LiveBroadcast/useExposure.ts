import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { CounselorLiveItem } from '#/api/live';
import { exposureRecord } from '#/features/counsellors/exposureRecord';
import { isAndroid } from '#/platform/device';
import { useSteady } from '#/ui/hooks/useSteady';
import type { Exposure } from '#/ui/ListPage';

interface Options {
  /** The list's name in the reports. */
  location: string;
  /** How many cards a screen holds. */
  inSight: number;
  /** Position of the shown sub-tab, and whether that is this list's. */
  tabIndex: number;
  isShown: boolean;
}

type Seen = ReturnType<typeof exposureRecord>;

/** Reports each card that was seen, once for every showing of its list. */
export function useExposure({
  location,
  inSight,
  tabIndex,
  isShown,
}: Options): Exposure<CounselorLiveItem> {
  const reported = useRef(new Set<string>()).current;
  const recent = useRef<Seen[]>([]);

  function send(record: Seen) {
    reported.add(record.itemKey);
    reportBuryingPoint('belichtung_melden', record);
  }
  function see(card: CounselorLiveItem, index: number) {
    const record = exposureRecord(card, index, location);
    if (reported.has(record.itemKey)) return;
    recent.current = [...recent.current, record].slice(-inSight);
    send(record);
  }

  // The list says nothing of cards that have stayed where they were. In a browser it does after a
  // visit to another page, even while it lies behind another sub-tab.
  useFocusEffect(
    useCallback(() => {
      if (!isShown) return;
      reported.clear();
      recent.current.forEach(send);
    }, [tabIndex, isShown]),
  );

  return useSteady({
    see,
    forget() {
      reported.clear();
      recent.current = [];
    },
    refreshed(cards: CounselorLiveItem[]) {
      // There a pull does not move the list, which therefore sees nothing new.
      if (isAndroid && isShown) cards.slice(0, inSight).forEach(see);
    },
  });
}
