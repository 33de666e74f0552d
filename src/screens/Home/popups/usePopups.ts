/*
 * Holds what the home tab shows of its popups and lends a PopupChain the means to change it. The
 * chain is onboarded once, when idle after mounting, and checks the permission again at every
 * focus. A popup that must not cover another page waits in a ref until the tab has focus again.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useConfigSettings } from '#/features/settings/configSettings';
import {
  FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_CLOSE,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { useSteady } from '#/ui/hooks/useSteady';
import { useVisit } from '#/ui/hooks/useVisit';
import { whenIdle } from '#/ui/whenIdle';
import { noPopups, PopupChain, type Popups } from './popupChain';

/** Runs the chain of popups for the home tab. */
export function usePopups() {
  const { hideFate } = useConfigSettings();
  const [popups, setPopups] = useState(noPopups);
  const visit = useVisit();
  const navigation = useNavigation();
  const waiting = useRef<(() => unknown)[]>([]);

  // The chain keeps the host it was built with, while `popups` and `hideFate` change between
  // renders, so these methods must read the latest values.
  const host = useSteady({
    change(changed: Partial<Popups>) {
      const names = Object.keys(changed) as (keyof Popups)[];
      // Most runs end as the last one did, which is no reason to draw the page again.
      if (names.every((name) => popups[name] === changed[name])) return;
      // Merging into `before` keeps both of two changes made ahead of one render.
      setPopups((before) => ({ ...before, ...changed }));
    },
    hidesFate: () => hideFate,
    watch: () => visit().goesOn,
    whenInFront(show: () => void) {
      if (navigation.isFocused()) return show();
      // Taken when the popup is queued, so a later focus shows it only if that same visit still
      // goes on.
      const { goesOn } = visit();
      waiting.current.push(() => goesOn() && show());
    },
  });
  const [chain] = useState(() => new PopupChain(host));

  useEffect(() => {
    const cancel = whenIdle(() => chain.onboard());
    const remove = FunctionUtils.register(FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_CLOSE, () =>
      chain.closePermissionModal(),
    );
    return () => {
      cancel();
      remove();
    };
  }, []);
  useFocusEffect(
    useCallback(() => {
      // `splice(0)` empties the queue first: nothing is shown twice, and whatever is queued
      // meanwhile waits for the next focus.
      for (const show of waiting.current.splice(0)) show();
      return whenIdle(() => chain.checkAndRequestPermission());
    }, []),
  );

  return {
    popups,
    closePoll: () => chain.closePoll(),
    closeOrder: () => host.change({ showsOrder: false }),
  };
}
