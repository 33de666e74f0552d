/*
 * Draws groups of menu rows as cards below each other on a scrolling page. The title of a group's
 * first row is its React key, so these titles must differ.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { type MenuRow, MenuRows } from '#/ui/MenuRows';
import { Screen } from '#/ui/Screen';
import { space } from '#/ui/tokens';

/** A page of rows, one card for each group. */
export const SettingsMenu = ({ groups }: { groups: MenuRow[][] }) => (
  <Screen scroll>
    <View style={styles.groups}>
      {groups.map((rows) => (
        <MenuRows key={rows[0]?.title} rows={rows} />
      ))}
    </View>
  </Screen>
);

const styles = StyleSheet.create({ groups: { gap: space.gap, paddingTop: size(8) } });
