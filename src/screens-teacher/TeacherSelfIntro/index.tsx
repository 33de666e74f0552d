/*
 * Shows the written introduction and the length of the spoken one, both from a single request and
 * for reading only. The page moves from a loader to the two cards, or to an error whose retry asks
 * again.
 */
import { StyleSheet, View } from 'react-native';
import { queryIntroduce } from '#/api/counsellors';
import { SettingCard } from '#/features/counsellors/SettingCard';
import { size } from '#/platform/windowSize';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen } from '#/ui/Screen';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';

/** The introduction as the staff keep it. */
export default function TeacherSelfIntro() {
  // Undefined means that nothing has come yet, while null counts as an answer: it gets the cards,
  // with '暂无介绍' for the text and 0 for the seconds.
  const { content: record, hasFailed, load } = useLoaded(queryIntroduce);

  // The failure is asked about first, because content may still be undefined after one and would
  // then look like a wait without end.
  return (
    <Screen title="个人介绍" scroll>
      {hasFailed ? (
        <ErrorState onRetry={load} />
      ) : record === undefined ? (
        <Loading />
      ) : (
        <>
          <SettingCard title="文字介绍">
            <Text tone="second">{record?.introduceDetailed || '暂无介绍'}</Text>
          </SettingCard>
          <SettingCard title="语音介绍">
            <View style={styles.voice}>
              <View style={styles.play}>
                <Text tone="action">{'\u25B6\uFE0F'}</Text>
              </View>
              <Text size={16}>{`${record?.voiceTime ?? 0}"`}</Text>
            </View>
          </SettingCard>
          <Text size={12} tone="third" style={styles.note}>
            *暂不支持修改，如需修改请联系官方人员
          </Text>
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  voice: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  play: {
    width: size(40),
    height: size(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size(20),
    backgroundColor: day.chosen,
  },
  note: { margin: space.margin },
});
