/*
 * Wraps a component so that it can open charts that need profiles. Each jump first asks
 * withProfiles what the user has, and then goes on directly or by way of adding or choosing
 * profiles. The popup for the paired chart is mounted beside the wrapped component.
 */
import { type ComponentType, useRef } from 'react';
import {
  type CombinArchiveHandle,
  CombinArchivePopup,
} from '#/features/profiles/CombinArchivePopup';
import { add, addThenPick } from '#/features/profiles/gatherProfiles';
import { withProfiles } from '#/features/profiles/withProfiles';
import { NavigationService, navigate } from '#/navigation/service';

/** `pageCb` is what happens once a missing profile has been added or chosen. */
export interface AstrolabeJumps {
  goAstrolabe: (pageCb?: () => void) => void;
  goBirthdayCalendar: (pageCb?: () => void) => void;
  goCombin: () => void;
}

/**
 * The target is fixed first, and the function returned is the jump itself. Without a pageCb, the
 * target replaces the page for profiles, so going back does not return there.
 */
const goSingle =
  (target: string) =>
  (pageCb = () => NavigationService.replace(target)) =>
    withProfiles(({ profilesCount, singleUser }) => {
      // With no profile one is added first, with a single user the chart opens at once, and with
      // profiles but no single user one has to be chosen.
      if (profilesCount < 1) add(pageCb);
      else if (singleUser.length) navigate(target);
      else NavigationService.replace('ArchiveManage', { select: 1, pageCb });
    });

/** Gives a component the ways to the charts, which lead through the pages for profiles if need be. */
export function withAstrolabeJump<Props extends object>(
  Inner: ComponentType<Props & AstrolabeJumps>,
) {
  return function AstrolabeJump(props: Props) {
    const prompt = useRef<CombinArchiveHandle>(null);

    // With no profile, adding and then picking two starts at once. Otherwise the popup gets both
    // ways on, straight to the chart or through confirmCb.
    function goCombin() {
      const cb = () => navigate('CombinAstrolabePage');
      const confirmCb = () => addThenPick(2, cb);
      withProfiles(({ profilesCount }) =>
        profilesCount ? prompt.current?.show({ cb, confirmCb }) : confirmCb(),
      );
    }

    return (
      <>
        <Inner
          {...props}
          goAstrolabe={goSingle('SingleAstrolabePage')}
          goBirthdayCalendar={goSingle('BirthdayCalendar')}
          goCombin={goCombin}
        />
        <CombinArchivePopup ref={prompt} />
      </>
    );
  };
}
