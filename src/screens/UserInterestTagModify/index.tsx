/*
 * Lets the user change their content preferences by switching chips on and off. useTagList holds
 * the list, the selection and whether it was changed; this screen draws them, guards the way out
 * and saves. Saving is the only step that sends the selection, so leaving without it drops the
 * changes.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { useSaveTags } from '#/features/account/interestTags/useSaveTags';
import { useTagList } from '#/features/account/interestTags/useTagList';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';
import { Button } from '#/ui/Button';
import { Chip } from '#/ui/Chip';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useGuardedBack } from '#/ui/hooks/useGuardedBack';
import { Screen } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { day, space } from '#/ui/tokens';

export default function TagModify() {
  const { list, retry, selectedTags, isModify, toggleTag } = useTagList();
  const { saveTags } = useSaveTags();
  const close = useClosePage();
  // Goes to the screen's back button. The question is tied to isModify, so an untouched selection
  // can be left without it.
  const leave = useGuardedBack(isModify, '当前设置暂未保存，确认要退出吗？');

  // A missing reply counts as a failure and gets the general message. The page closes only on
  // success; otherwise the selection stays on screen for another try. The click is reported in
  // both cases.
  async function handleStartExplore() {
    const reply = await whileLoading(saveTags(selectedTags));
    showToast(reply?.success ? '修改成功' : reply?.errorMsg || '修改失败');
    if (reply?.success) close();
    reportBuryingPoint('preference_save_click', { tages: selectedTags });
  }

  // At least one tag has to stay selected. Clearing them all is a change, yet it can't be saved.
  const canSave = isModify && selectedTags.length > 0;
  // Selection goes by skillSaveName, while skillShowName is only displayed. The badge lies over
  // the chip's corner and lets touches through, so a tap there still reaches the chip.
  return (
    <Screen
      title="内容偏好设置"
      scroll
      onBack={leave}
      bottom={<Button title="保存" disabled={!canSave} onPress={handleStartExplore} />}
    >
      {retry && <ErrorState onRetry={retry} />}
      <View style={styles.tags}>
        {list.map(({ skillSaveName: code, skillShowName }) => (
          <View key={code} style={styles.tag}>
            <Chip
              title={skillShowName}
              selected={selectedTags.includes(code)}
              onPress={() => toggleTag(code)}
            />
            {selectedTags.includes(code) && (
              <View style={styles.badge} pointerEvents="none">
                <Check size={size(11)} color={day.onAction} strokeWidth={3.4} />
              </View>
            )}
          </View>
        ))}
      </View>
    </Screen>
  );
}

/**
 * The badge is 11 for the icon plus 3 of padding on either side, 17 in all, so a radius of 9 makes
 * it a circle. The negative offsets let it hang over the chip's corner.
 */
const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: size(12), paddingTop: space.margin },
  tag: { minWidth: size(106) },
  badge: {
    position: 'absolute',
    top: size(-3),
    right: size(-1),
    padding: size(3),
    borderRadius: size(9),
    backgroundColor: day.action,
  },
});
