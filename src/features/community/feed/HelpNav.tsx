import { useLayoutEffect, useState } from 'react';
import { FUNCTION_KEY_HELP_TITLE, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { useOnFolded } from '#/ui/foldingTabs/folding';
import { Nav } from '../Nav';

export const HELP_TITLE = '求助在线等';

/** Shows the title once the header's own has scrolled away. */
export function HelpNav() {
  const [isTitleHidden, setIsTitleHidden] = useState(false);
  useLayoutEffect(() => FunctionUtils.register(FUNCTION_KEY_HELP_TITLE, setIsTitleHidden), []);
  return <Nav title={isTitleHidden ? undefined : HELP_TITLE} />;
}

/** Stands inside the tabs, and tells `HelpNav` how far their header has gone. */
export function HelpMonitoringView() {
  useOnFolded(size(40), (isFolded) => FunctionUtils.invoke(FUNCTION_KEY_HELP_TITLE, !isFolded));
  return null;
}
