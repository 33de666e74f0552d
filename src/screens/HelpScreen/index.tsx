/*
 * Lays out the help page: a navigation bar, a community list narrowed to the "help" objective and,
 * for users who are not teachers, a button to ask a question. The list gets its tools from the
 * consult tools store and draws its header and tab bar through the callbacks given here. The
 * button does not touch the list directly; it opens the editor with the handle of the "help" host
 * key.
 */
import { StatusBar, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { consultToolsStore } from '#/api/consultTools';
import { BaseCommunityList } from '#/features/community/feed/BaseCommunityList';
import { HELP_TITLE, HelpNav } from '#/features/community/feed/HelpNav';
import { hostKey } from '#/features/community/feed/keys';
import { TabBar } from '#/features/community/feed/TabBar';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { writeFor } from '#/features/community/openEditor';
import { PublishButton } from '#/features/community/PublishButton';
import { AskingPicture } from '#/features/community/square/pictures';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';

/**
 * Opens the editor for a post of the asking type, then reports the click, whether or not a
 * question is ever sent.
 */
function ask() {
  writeFor({ type: NAVIGATION_TYPES.ASK, handle: hostKey('help') });
  reportBuryingPoint('asking_page_publisher_click');
}

/** Questions about readings, by the tool that they were made with. */
export default function HelpScreen() {
  return (
    <View style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <HelpNav />
      <BaseCommunityList
        tools={consultToolsStore.getConsultTools().consultTools}
        objective="help"
        scene={HELP_TITLE}
        headerHeight={86}
        headerColor={day.page}
        renderHeader={() => <HelpHeader />}
        renderTabBar={(bar) => <TabBar {...bar} />}
      />
      {!identityIsTeacher() && <PublishButton title="我要提问" onPress={ask} />}
    </View>
  );
}

/**
 * The subtitle takes its names for the two kinds of reading from the wording settings, so they
 * must not be written out here.
 */
function HelpHeader() {
  const { astrology, tarot } = useWording().comment;
  return (
    <View style={styles.header}>
      <View>
        <Text size={24} bold>
          {HELP_TITLE}
        </Text>
        <Text tone="second">{`同好帮你分析${astrology}${tarot}`}</Text>
      </View>
      <AskingPicture side={80} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.page },
  header: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: space.margin,
    paddingRight: size(20),
  },
});
