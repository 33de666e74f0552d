import { useEffect } from 'react';
import { type Action, addThenPick, pick } from '#/features/profiles/gatherProfiles';
import { withProfiles } from '#/features/profiles/withProfiles';
import { RoomUtils } from '#/navigation/roomUtils';
import { useAppSelector } from '#/store';
import { areSamePeople, type Editor, ToolType, withPeople } from './record';

/** Whose chart or pillars go with the question. Gives `selectArchive`, the way to choosing them. */
export function useArchives({ state, latest, updateState }: Editor) {
  const { profilesList, isListKnown } = useAppSelector(({ profiles }) => profiles);
  const { dangan } = state.toolData;

  useEffect(() => {
    const isListed = ({ id }: { id: number }) => profilesList.some((other) => other.id === id);
    if (isListKnown && dangan && !dangan.every(isListed)) updateState(withPeople);
  }, [dangan, profilesList, isListKnown]);

  return function selectArchive(checkSame?: boolean) {
    const pageCb: Action = (choice) => {
      // Released meanwhile: there is no editor to go back to.
      if (latest().isClose) return RoomUtils.goBack();
      // `navigate` would empty the editor's parameters, and with them its kind.
      RoomUtils.backTo('PublishAbout');
      const { selectTool, dangan = [] } = latest().toolData;
      if (!selectTool || !choice) return;
      if (!(checkSame && areSamePeople(choice.data, dangan)))
        updateState((now) => withPeople(now, choice.data));
    };
    withProfiles(({ profilesCount }) => {
      const count = latest().toolData.selectTool?.type === ToolType.HePan ? 2 : 1;
      (profilesCount < 1 ? addThenPick : pick)(count, pageCb);
    });
  };
}
