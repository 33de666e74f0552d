import { useEffect } from 'react';
import { type Action, addThenPick, pick } from '#/features/profiles/gatherProfiles';
import { withProfiles } from '#/features/profiles/withProfiles';
import { RoomUtils } from '#/navigation/roomUtils';
import { useAppSelector } from '#/store';
import { type Editor, ToolType, withPeople } from './record';

type People = { id: number }[];

const areAmong = (some: People, all: People) =>
  some.every(({ id }) => all.some((other) => other.id === id));

/** Whose chart or pillars go with the question. Gives `selectArchive`, the way to choosing them. */
export function useArchives({ state, latest, updateState }: Editor) {
  const { profilesList, isListKnown } = useAppSelector(({ profiles }) => profiles);
  const { dangan } = state.toolData;

  useEffect(() => {
    if (isListKnown && dangan && !areAmong(dangan, profilesList)) updateState(withPeople);
  }, [dangan, profilesList, isListKnown]);

  return function selectArchive(checkSame?: boolean) {
    const pageCb: Action = (choice) => {
      if (latest().isClose) return;
      // `navigate` would empty the editor's parameters, and with them its kind.
      RoomUtils.backTo('PublishAbout');
      const { selectTool, dangan: before = [] } = latest().toolData;
      if (!selectTool || !choice) return;
      const isSame = choice.data.length === before.length && areAmong(choice.data, before);
      if (!(checkSame && isSame)) updateState((now) => withPeople(now, choice.data));
    };
    withProfiles(({ profilesCount }) => {
      const count = latest().toolData.selectTool?.type === ToolType.HePan ? 2 : 1;
      (profilesCount < 1 ? addThenPick : pick)(count, pageCb);
    });
  };
}
