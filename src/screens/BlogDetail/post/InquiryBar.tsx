/*
 * Draws a one-line link under a post and decides on a tap where it leads. An aiUser goes before
 * the label, and otherwise the label picks the page. Charts are reached through the jumps that the
 * wrapper passes in, because they may need a profile first; the other pages are opened directly.
 */
import { Image } from 'expo-image';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import { StyleSheet } from 'react-native';
import type { Id } from '#/api/calls';
import { InquiryType } from '#/api/postCodes';
import { handleAppMessage } from '#/features/links/appMessage';
import { useConfigSettings } from '#/features/settings/configSettings';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { type AstrolabeJumps, withAstrolabeJump } from './withAstrolabeJump';

interface Props {
  /** An `InquiryType`. */
  label: number;
  labelName: string;
  labelPic?: string;
  /** Of the post's author. */
  userId?: Id;
  aiUser?: string | null;
}

function Bar({ label, labelName, labelPic, userId, aiUser, ...jumps }: Props & AstrolabeJumps) {
  const { hideFate } = useConfigSettings();
  // With hideFate set the bar is gone whatever the label says. The default label means that the
  // post names nothing to open.
  if (hideFate || label === InquiryType.DEFAULT) return null;

  // The role is asked for on each tap, so a change of identity counts without a new render.
  function open() {
    // All that it can name is made for customers.
    if (identityIsTeacher()) return;
    if (aiUser) return handleAppMessage({ activityName: aiUser });
    // A label with no case here still draws the bar, but a tap on it does nothing.
    switch (label) {
      case InquiryType.TAROT:
        return navigate('TarotPage');
      case InquiryType.ASTROLABE:
        // Called without a pageCb, so the default applies: once a profile is there, the chart
        // takes the place of the current page.
        return jumps.goAstrolabe();
      case InquiryType.COMBIN:
        return jumps.goCombin();
      case InquiryType.BIRTH:
        return jumps.goBirthdayCalendar();
      case InquiryType.CONSULTANT:
        // The post's author is the counsellor here, so the author's id serves as masterId.
        return navigate('MasterAsk', { masterId: userId });
    }
  }

  return (
    <Touch onPress={open} style={styles.bar}>
      {labelPic ? (
        <Image source={labelPic} style={styles.icon} />
      ) : (
        <MessageCircleMore size={size(20)} color={day.action} strokeWidth={1.7} />
      )}
      <Text tone="action" numberOfLines={1} style={styles.name}>
        {labelName}
      </Text>
      <ChevronRight size={size(16)} color={day.action} />
    </Touch>
  );
}

/** Leads to the tool or the counsellor that a post is about. */
export const InquiryBar = withAstrolabeJump<Props>(Bar);

const styles = StyleSheet.create({
  bar: {
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    paddingHorizontal: size(12),
    borderRadius: size(12),
    backgroundColor: day.chosen,
  },
  icon: { width: size(24), height: size(24) },
  name: { flex: 1 },
});
