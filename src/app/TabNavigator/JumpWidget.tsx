import { useLayoutEffect } from 'react';
import { gatherProfiles } from '#/features/profiles/gatherProfiles';
import { FUNCTION_KEY_GO_AI_CHART, FunctionUtils } from '#/navigation/functionUtils';

interface Jump {
  navigate?: string;
  params?: object;
  /** 0, 1 or 2; a link brings it as text. */
  needProfilesNum?: number | string;
}

function gotoAiChart({ navigate = 'TarotSession', params, needProfilesNum }: Jump) {
  gatherProfiles(Number.parseInt(String(needProfilesNum), 10), (open) => open(navigate, params));
}

/** Gathers the birth profiles that a link to a reading needs. */
export function JumpWidget() {
  // Before the navigator says that it is ready: a link that started the application opens then.
  useLayoutEffect(() => FunctionUtils.register(FUNCTION_KEY_GO_AI_CHART, gotoAiChart), []);
  return null;
}
