/*
 * Loads the junior and the senior spreads whenever the screen gains focus and lists them under two
 * headings. Each level has its own request and its own state, so one can fail or arrive late
 * without touching the other. A heading appears once its list has entries, and the footer once
 * either has.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { getSpreadListApi, type SpreadInfo } from '#/api/tarot';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { store } from '#/store';
import { THEME_MODE } from '#/store/userSetting';
import { FooterText } from '#/ui/FooterText';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { CardBar } from './CardBar';

const JUNIOR = 1;
const SENIOR = 2;

/**
 * All spreads; they load anew at every visit, and stay as they were when that fails. `type` 1 sets
 * the headings apart from what is above.
 */
export function CardListComponent({ type }: { type: number }) {
  const theme = useTheme();
  const [junior, setJunior] = useState<SpreadInfo[]>([]);
  const [senior, setSenior] = useState<SpreadInfo[]>([]);

  // The callback must keep its identity: a new one at each drawing would run the effect again, and
  // every loaded list would trigger the next load.
  useFocusEffect(
    useCallback(() => {
      // Read from the store at the moment of the visit, so the callback needs no dependency on the
      // theme. A theme changed while the list is in view counts from the next visit.
      const isNight = store.getState().userSetting.theme === THEME_MODE.NIGHT;
      // An unsuccessful answer leaves the old list; a successful one without content empties it.
      const getList = (level: number, show: (list: SpreadInfo[]) => void) =>
        getSpreadListApi(level, Number(isNight)).then(
          ({ success, content }) => success && show(content ?? []),
          () => {}, // The client has told the user.
        );
      void getList(JUNIOR, setJunior);
      void getList(SENIOR, setSenior);
    }, []),
  );

  // The margins apply for type 1; any other type gets none.
  const heading = (title: string, marginTop: number) => (
    <Text
      size={18}
      bold
      role="heading"
      style={type === 1 && { marginTop: size(marginTop), marginBottom: size(8) }}
    >
      {title}
    </Text>
  );
  const bars = (list: SpreadInfo[]) =>
    list.map((spread) => <CardBar key={spread.spreadId} card={spread} onPress={openSpread} />);
  return (
    <View style={styles.column}>
      {junior.length > 0 && heading('初阶牌阵', 24)}
      {bars(junior)}
      {senior.length > 0 && heading('高阶牌阵', 8)}
      {bars(senior)}
      {junior.length + senior.length > 0 && <FooterText textStyle={{ color: theme.third }} />}
    </View>
  );
}

/**
 * Standing outside the component, it is the same function at every drawing, which lets the
 * memoised bars skip theirs.
 */
function openSpread({ spreadId, spreadName }: SpreadInfo) {
  navigate('CardArrayDetail', { spreadId });
  reportBuryingPoint('explore_go_card_detail', { name: spreadName });
}

const styles = StyleSheet.create({ column: { marginHorizontal: space.margin } });
