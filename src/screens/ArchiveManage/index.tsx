/*
 * Lists the saved profiles to add, edit or delete, and in its picking form lets the user choose
 * one or two of them. The route's select sets the form: 0 manages, 2 opens on the pair tab, and
 * other numbers open on the single one. Profiles come from the store, which is asked to load them
 * on entry; ticking, saving and what follows a choice are left to usePicking. The rows share one
 * set of actions and one record of which row is open.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import {
  type CombinArchiveHandle,
  CombinArchivePopup,
} from '#/features/profiles/CombinArchivePopup';
import { Invite } from '#/features/profiles/Invite';
import type { ArchiveManageParams } from '#/features/profiles/picking';
import { ROW_HEIGHT, SwipeCellContent } from '#/features/profiles/SwipeCellContent';
import { useWording } from '#/features/settings/useWording';
import { SharePopup, type SharePopupHandle } from '#/features/sharing/SharePopup';
import { timeout } from '#/lib/timing';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { store, useAppDispatch, useAppSelector } from '#/store';
import { type ArchiveProfile, deleteProfile, fetchProfiles } from '#/store/profiles';
import { Button } from '#/ui/Button';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { DialogUtils } from '#/ui/Dialog';
import { EmptyContent } from '#/ui/EmptyContent';
import { EvenList } from '#/ui/EvenList';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { useSteady } from '#/ui/hooks/useSteady';
import { NavigationBar } from '#/ui/NavigationBar';
import { useInsets } from '#/ui/Screen';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { space, touch } from '#/ui/tokens';
import { LimitType, type PickTab, TabSwitcher } from './TabSwitcher';
import { useOpenRow } from './useOpenRow';
import { finish, usePicking } from './usePicking';

/**
 * Builds both tabs anew with exactly one of them active, as TabSwitcher needs for its mark.
 */
const tabsWith = (active: PickTab['type']): PickTab[] => [
  { name: '个人盘', type: 'single', isActive: active === 'single' },
  { name: '缘分', type: 'combin', isActive: active === 'combin' },
];
/**
 * Without an id, unlike onEdit below, which names the profile to change.
 */
const addProfile = () => navigate('ModifyArchive');

export default function ArchiveManage() {
  const { params = {} } = useRoute<RouteProp<{ ArchiveManage?: ArchiveManageParams }>>();
  const { selectLimit = LimitType.SINGLE, pageCb } = params;
  // A link brings text, hence the conversion: "2" gives 2 and a missing value gives 0. Text that
  // is no number gives NaN, which counts neither as managing nor as a pair.
  const select = Number(params.select ?? 0);
  const showTab = Boolean(params.showTab);
  const isManaging = select === 0;

  const theme = useTheme();
  const insets = useInsets();
  const { comment } = useWording();
  const dispatch = useAppDispatch();
  const { profilesList, isListKnown } = useAppSelector(({ profiles }) => profiles);
  const share = useRef<SharePopupHandle>(null);
  const prompt = useRef<CombinArchiveHandle>(null);
  // Tells only that the latest load has ended; whether it brought a list is read from isListKnown.
  // An empty list therefore shows the spinner first, then the hint to add a profile if the list is
  // known, or the error with a retry if it is not.
  const [isLoaded, setLoaded] = useState(false);
  const [tabs, setTabs] = useState(() => tabsWith(select === 2 ? 'combin' : 'single'));
  const tab = tabs.find(({ isActive }) => isActive)?.type ?? 'single';

  // Ticks are kept apart for each tab, so the hook has to know the current one. With the limit
  // "fate" the picks come from a list of their own, whichever tab is active.
  const { picks, tick, choose, confirm, isSaving } = usePicking({
    tab,
    isFate: selectLimit === 'fate',
    pairWord: comment.compatibility,
    pageCb,
  });

  useEffect(() => {
    const loading = load();
    if (select !== 2) return;
    // The initial state covers the first render only; this serves a page already open whose select
    // turns to 2.
    setTabs(tabsWith('combin'));
    // Waits for the longer of the two: a load of 100 ms brings the prompt after 300 ms, one of 900
    // ms after 900. Asked before the load ends, the count of profiles could be out of date.
    void Promise.all([loading, timeout(300)]).then(askForSecondProfile);
  }, [select, selectLimit, showTab]);

  // A profile has been saved, and the load of the list after it failed: it would be missing here.
  useOnReturn(() => isListKnown || load());

  function load() {
    setLoaded(false);
    return dispatch(fetchProfiles()).then(() => setLoaded(true));
  }

  function askForSecondProfile() {
    // Read from the store itself, because this function was created before the load and the values
    // of its render would be old.
    const { profilesCount, isListKnown } = store.getState().profiles;
    // With two of them the user chooses right here.
    if (!isListKnown || profilesCount >= 2) return;
    prompt.current?.show({ confirmCb: addProfile });
  }

  const rowActions = useSteady({
    onSelect: tick,
    onSelectSingle: choose,
    onEdit: ({ id }: ArchiveProfile) => navigate('ModifyArchive', { id }),
    onDelete: ({ id }: ArchiveProfile) =>
      DialogUtils.showDialog({
        title: '确认要删除档案吗？',
        cancelText: '取消',
        onCancel: () => {},
        alertText: '删除档案',
        // unwrap hands finish the server's reply. The bare action has no success field and would
        // be taken for a refusal. Once the profile has left the list, usePicking drops it from the
        // picks as well.
        onAlert: () => void finish(dispatch(deleteProfile(id)).unwrap()),
      }),
  });
  // Spread into each row, so that opening one can close another.
  const openRow = useOpenRow();

  // picks.includes compares by reference, which works because usePicking takes its picks out of
  // the same profilesList. Copies in either place would leave the checkboxes empty.
  return (
    <View style={[styles.page, { backgroundColor: theme.page }]}>
      <StatusBar barStyle={theme.night ? 'light-content' : 'dark-content'} />
      <NavigationBar
        LeftContent={<CustomBackButton />}
        CenterContent={
          <Text size={17} bold role="heading">
            选择档案
          </Text>
        }
        RightContent={
          <Touch onPress={addProfile} style={styles.add}>
            <Plus size={size(18)} color={theme.text} strokeWidth={1.8} />
            <Text>添加</Text>
          </Touch>
        }
      />
      <View style={styles.top}>
        {!isManaging && showTab && (
          <TabSwitcher tabs={tabs} setTabs={setTabs} limitType={selectLimit} />
        )}
        <Invite type={2} shareInvoke={(request) => share.current?.show(request)} />
        <Text size={12} tone="third">
          温馨提示：向左滑动可以修改或删除档案
        </Text>
      </View>
      <EvenList
        items={profilesList}
        rowHeight={ROW_HEIGHT}
        row={(profile) => (
          <SwipeCellContent
            detail={profile}
            isShowCheckbox={!isManaging}
            disabled={isManaging}
            isSelect={picks.includes(profile)}
            {...rowActions}
            {...openRow}
          />
        )}
        empty={
          !isLoaded ? (
            <Loading />
          ) : isListKnown ? (
            <EmptyContent emptyText="暂无档案，快去添加吧～" emptyStyle={styles.nothing} />
          ) : (
            <ErrorState onRetry={load} />
          )
        }
        style={styles.page}
        contentContainerStyle={[styles.rows, isManaging && { paddingBottom: insets.bottom }]}
      />
      {!isManaging && (
        <View style={[styles.bottom, { paddingBottom: Math.max(insets.bottom, size(16)) }]}>
          {tab === 'combin' && (
            <Text center tone="second">
              已选择<Text tone="action"> {picks.length} </Text>人，需选择
              <Text tone="action"> 2 </Text>人
            </Text>
          )}
          <Button title="确定" onPress={confirm} loading={isSaving} />
        </View>
      )}
      <SharePopup ref={share} />
      <CombinArchivePopup ref={prompt} />
    </View>
  );
}

/**
 * The bottom inset is added where it is used: by the list while managing, otherwise by the bar,
 * which keeps at least size(16). If that is 16, an inset of 0 gives 16 and one of 34 gives 34.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  add: {
    minWidth: touch,
    height: touch,
    paddingHorizontal: size(4),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
  },
  top: { paddingHorizontal: space.margin, paddingVertical: space.gap, gap: space.gap },
  rows: { paddingHorizontal: space.margin },
  nothing: { marginTop: 100 },
  bottom: { paddingHorizontal: space.margin, paddingTop: size(8), gap: size(8) },
});
