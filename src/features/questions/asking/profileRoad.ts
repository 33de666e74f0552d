import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { TYPE_ENUM } from '#/api/questionRecords';
import type { CombinArchiveHandle } from '#/features/profiles/CombinArchivePopup';
import type { ArchivePickResult } from '#/features/profiles/picking';
import { withPair, withProfiles } from '#/features/profiles/withProfiles';
import { NavigationService } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { type RootState, store } from '#/store';

type Profiles = RootState['profiles'];

/** How many people's births a tool reads. */
export function profilesNeeded(type: number) {
  if (type === TYPE_ENUM.TAROT || type === TYPE_ENUM.EmotionalCounseling) return 0;
  return type === TYPE_ENUM.COMBIN ? 2 : 1;
}

export const chosenFor = (type: number, { singleUser, combinUser }: Profiles) =>
  type === TYPE_ENUM.COMBIN ? combinUser : singleUser;

/** The full records of those chosen. Tools that need nobody take the chosen person along too. */
const profilesToSend = (type: number, profiles: Profiles) =>
  chosenFor(type, profiles).flatMap(
    ({ id }) => profiles.profilesList.find((profile) => profile.id === id) ?? [],
  );

/**
 * The picker goes on although a choice could not be saved, which the user has been told. Whoever was
 * chosen before would then be asked about.
 */
function isChosen({ type, data }: ArchivePickResult) {
  const { singleUser, combinUser } = store.getState().profiles;
  const chosen = type === 'single' ? singleUser : combinUser;
  return data.every(({ id }) => chosen.some((profile) => profile.id === id));
}

/** The way from an ask or order page through the pages for profiles. */
export function useProfileRoad() {
  const navigation = useNavigation();
  /** For the page's own `CombinArchivePopup`. */
  const promptRef = useRef<CombinArchiveHandle>(null);

  /** Opens the picker, also when somebody is chosen. `goOn` runs while the picker is on top. */
  function pick(type: number, goOn: () => void) {
    const pageCb = (result: ArchivePickResult) => isChosen(result) && goOn();
    const isPair = type === TYPE_ENUM.COMBIN;
    const picker = isPair
      ? { select: 2, pageCb }
      : { select: 1, selectLimit: 'single', showTab: false, pageCb };
    const addFirst = () =>
      NavigationService.push('ModifyArchive', {
        pageCb: () => NavigationService.replace('ArchiveManage', picker),
      });

    // The picker ticks the stored pair when it opens.
    const gate = isPair ? withPair : withProfiles;
    gate(({ profilesCount }) => {
      if (!navigation.isFocused()) return;
      if (!profilesCount) addFirst();
      else if (isPair && profilesCount === 1)
        promptRef.current?.show({ cb: () => {}, confirmCb: addFirst });
      else NavigationService.push('ArchiveManage', picker);
    });
  }

  const handleFiles = (type: number) => pick(type, NavigationService.goBack);

  /** Goes on with this page in front: at once, or when the user has chosen whom the tool needs. */
  function ensure(type: number, goOn: () => void) {
    const needed = profilesNeeded(type);
    if (!needed) return goOn();
    withProfiles((profiles) => {
      if (chosenFor(type, profiles).length >= needed) return goOn();
      pick(type, () => {
        NavigationService.goBack();
        goOn();
      });
    });
  }

  /** The last look before sending. Undefined: there are too few, and the user is sent to add some. */
  function collect(type: number) {
    const { profiles } = store.getState();
    const needed = profilesNeeded(type);
    if (chosenFor(type, profiles).length >= needed || profiles.profilesCount >= needed)
      return profilesToSend(type, profiles);
    showToast(needed === 2 ? '请选择两个档案' : '请选择档案');
    handleFiles(type);
  }

  return { promptRef, pick, handleFiles, ensure, collect };
}
