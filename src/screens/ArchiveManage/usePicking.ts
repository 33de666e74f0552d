import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { ApiEnvelope } from '#/api/types';
import type { ArchiveManageParams } from '#/features/profiles/picking';
import { communityABTest } from '#/features/settings/configSettings';
import { showToast } from '#/shell/toast';
import { useAppDispatch, useAppSelector } from '#/store';
import {
  type ArchiveProfile,
  selectFateProfile,
  selectProfile,
  selectProfileChange,
} from '#/store/profiles';
import { useDebounced } from '#/ui/hooks/useDebounced';
import type { PickTab } from './TabSwitcher';

const idsOf = (profiles: ({ id: number } | undefined)[]) =>
  profiles.flatMap((profile) => profile?.id || []);

/** Waits for a change. The server's refusal is told; a broken connection has been told already. */
export async function finish(change: Promise<ApiEnvelope>) {
  const reply = await change.catch(() => undefined);
  if (reply && !reply.success) showToast(reply.errorMsg);
}

interface Options extends Pick<ArchiveManageParams, 'pageCb'> {
  tab: PickTab['type'];
  /** The choice is whose fortune the home tab shows. */
  isFate: boolean;
  /** How a pair is called, after "最多选择两个档案进行". */
  pairWord: string;
}

/** Ticking profiles, and what follows from it. */
export function usePicking({ tab, isFate, pairWord, pageCb }: Options) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { profilesList, profilesCount, singleUser, combinUser, selfProfile, fateProfile } =
    useAppSelector(({ profiles }) => profiles);
  const [isSaving, setSaving] = useState(false);
  // One person, a pair and a fortune are ticked apart from each other.
  const [ticked, setTicked] = useState(() => ({
    single: idsOf(singleUser),
    combin: idsOf(combinUser.length ? combinUser : [selfProfile]),
    fate: idsOf([fateProfile]),
  }));
  // In the order of ticking; a profile that was deleted is in none of them.
  const picks = ticked[isFate ? 'fate' : tab].flatMap(
    (id) => profilesList.find((profile) => profile.id === id) ?? [],
  );

  const setPicks = (ids: number[]) =>
    setTicked((all) => ({ ...all, [tab]: ids, ...(isFate && { fate: ids }) }));

  function tick({ id }: ArchiveProfile) {
    if (tab === 'single') return setPicks([id]);
    const ids = idsOf(picks);
    const changed = ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];
    if (changed.length > 2) return showToast(`最多选择两个档案进行${pairWord}～`);
    setPicks(changed);
  }

  /** Nothing follows for a user who has left meanwhile. */
  async function save(change: () => Promise<ApiEnvelope>, goOn: () => void) {
    setSaving(true);
    await finish(change());
    setSaving(false);
    if (navigation.isFocused()) goOn();
  }

  function confirm() {
    const [first] = picks;
    if (isSaving || !navigation.isFocused()) return;
    if (!first) return showToast(!isFate && tab === 'combin' ? '请选择两份档案' : '请选择档案');
    if (isFate) {
      dispatch(selectFateProfile(first.id));
      return navigation.goBack();
    }
    if (tab === 'combin' && picks.length < 2) return showToast('请选择两份档案');

    const change = () =>
      tab === 'single'
        ? dispatch(selectProfile(first)).unwrap()
        : dispatch(selectProfileChange(idsOf(picks))).unwrap();
    const data = picks.map((profile) => ({ ...profile }));
    return save(change, () => {
      // A link can only bring a text.
      if (typeof pageCb === 'function') pageCb({ type: tab, data, profilesCount });
      else communityABTest(navigation, tab === 'single' ? 'astrolabe' : 'combin');
    });
  }

  return {
    picks,
    tick,
    isSaving,
    confirm: useDebounced(confirm, 1000),
    /** Where nothing is ticked, a tap chooses the person for charts at once. */
    choose: (profile: ArchiveProfile) =>
      isSaving ||
      save(
        () => dispatch(selectProfile(profile)).unwrap(),
        () => communityABTest(navigation, 'astrolabe'),
      ),
  };
}
