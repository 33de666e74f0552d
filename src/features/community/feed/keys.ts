import {
  FUNCTION_KEY_HELP_CHANGE_TAB,
  FUNCTION_KEY_HELP_POST_STATE_BAR,
  FUNCTION_KEY_HELP_SCREEN_REFRESH,
} from '#/navigation/functionUtils';

/** Names a tabbed feed on the command bus: "scene" is the square. */
export type Objective = 'scene' | 'help';

/** Takes `{ postId, tool }` of a post that was just released. */
export const hostKey = (objective: Objective) => `${FUNCTION_KEY_HELP_SCREEN_REFRESH}_${objective}`;

/** Takes a tab's name, and false when the feed is there already. */
export const changeTabKey = (objective: Objective) =>
  `${FUNCTION_KEY_HELP_CHANGE_TAB}_${objective}`;

/** Takes a `PostPublishState` with its `postId`. */
export const stateBarKey = (objective: Objective) =>
  `${FUNCTION_KEY_HELP_POST_STATE_BAR}_${objective}`;

export const ScrollAction = {
  /** Takes a record for the top of this tool's tab. No tab has the key of no tool. */
  getKey: (tool: { type: number } | undefined, objective: Objective) =>
    `${FUNCTION_KEY_HELP_SCREEN_REFRESH}_${tool?.type ?? 'none'}_${objective}`,
};
