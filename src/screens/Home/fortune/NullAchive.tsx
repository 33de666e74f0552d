/*
 * Shows a card that invites the user to fill in a profile, and holds the command behind its
 * button. The command is exported, so it can be started without the card. It reports the tap,
 * opens the form, and gives it a callback that leads back and then on to the fortune.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { FUNCTION_KEY_HOME_LUCK, FunctionUtils } from '#/navigation/functionUtils';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { isLogin } from '#/session/isLogin';
import { Glyph } from '#/ui/Glyph';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { radius, space } from '#/ui/tokens';
import { useDrawerColors } from './colors';

/** To the form for a first profile, and from there into its fortune. */
export function addUserArchive() {
  // Without a login nothing happens at all, not even the report.
  if (!isLogin()) return;
  // Sent before the form opens, so it counts taps and not finished profiles.
  reportBuryingPoint('homepage_file_filling_click', { type: 'add_user_archive' });
  NavigationService.navigate('ModifyArchive', {
    // The fortune is opened only from this callback, so it depends on the form calling it.
    pageCb() {
      NavigationService.goBack();
      // The step back gets a second to finish before the fortune opens. The handler is looked up
      // by its key when the time is up, and the timer belongs to no component, so it also fires if
      // the card has been unmounted by then.
      setTimeout(() => FunctionUtils.invoke(FUNCTION_KEY_HOME_LUCK), 1000);
    },
  });
}

/** In the place of a fortune, while there is nobody to tell it for. */
export function NullAchive() {
  const colors = useDrawerColors();
  return (
    <View style={[styles.card, { backgroundColor: colors.panel, borderColor: colors.edge }]}>
      <View style={styles.picture}>
        <StarRing size={size(48)} />
      </View>
      <View style={styles.texts}>
        <Text size={15} serif bold>
          解锁爱情、事业、财富的神秘指数！
        </Text>
        <Touch onPress={addUserArchive} style={[styles.link, { backgroundColor: colors.action }]}>
          <Text size={13} bold tone="onAction">
            填写档案查看
          </Text>
          <Glyph name="forward" size={size(14)} width={2} color={colors.onAction} />
        </Touch>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.margin,
    marginTop: size(16),
    paddingVertical: size(30),
    paddingLeft: size(16),
    borderRadius: radius.card,
    borderWidth: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.gap,
  },
  picture: {
    width: size(56),
    height: size(56),
    borderRadius: size(28),
    alignItems: 'center',
    justifyContent: 'center',
    ...gradient('linear-gradient(120deg, #212036, #462693)'),
  },
  texts: { flex: 1, alignItems: 'flex-start', gap: size(12) },
  link: {
    height: size(32),
    paddingLeft: size(14),
    paddingRight: size(10),
    borderRadius: size(16),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
  },
});
