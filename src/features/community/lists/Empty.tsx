/*
 * Fills an empty list with a line of text and a link, both worded by `emptyText`. That text also
 * decides, together with the user's identity, whether the link opens the editor or leads to the
 * square.
 */
import { StyleSheet, View } from 'react-native';
import { RoomUtils } from '#/navigation/roomUtils';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { EmptyContent } from '#/ui/EmptyContent';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { openEditor } from '../openEditor';

/**
 * `emptyText` is compared as text, so changing a caller's wording changes where the link leads.
 * For a teacher everything but "内容" opens the editor; for others only "动态" does.
 */
function follow(emptyText: string) {
  if (identityIsTeacher()) {
    if (emptyText !== '内容') return openEditor();
    // In `CommunityList`, `activeTab` 1 picks the square, since only 0 is the followed feed, and
    // `squareTab` 0 goes on to the square as tab "0".
    navigate('TeacherTabs', { screen: 'CommunityList', params: { activeTab: 1, squareTab: 0 } });
  } else if (emptyText === '动态') openEditor();
  else
    RoomUtils.backTabs({
      screen: 'LiveBroadcast',
      params: { tab: 'community_list', squareTab: 0 },
    });
}

/** In place of a list of one's own: leads to writing a post, or to finding some. */
export const Empty = ({ emptyText = '动态' }: { emptyText?: string }) => (
  <View style={styles.page}>
    <EmptyContent emptyStyle={styles.picture}>
      <View style={styles.line}>
        <Text tone="second">{`暂无${emptyText}，快去`}</Text>
        <Touch onPress={() => follow(emptyText)} style={styles.line}>
          <Text tone="action">{`发${emptyText === '动态' ? '布' : '现'}精彩动态`}</Text>
          <Glyph name="forward" size={14} color={day.action} />
        </Touch>
      </View>
    </EmptyContent>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: size(160), backgroundColor: day.page },
  picture: { width: size(96), height: size(96) },
  line: { height: touch, flexDirection: 'row', alignItems: 'center' },
});
