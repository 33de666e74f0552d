import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImManager } from '#/features/contact/imManager';
import { FollowUpPopups } from '#/features/questions/followUp/FollowUpPopups';
import { NavigationService } from '#/navigation/service';
import { identityIsCustomer } from '#/session/identity';
import { ImView } from '#/shell/imViews';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { day } from '#/ui/tokens';
import { closePeerPopups, closeServiceSheets } from './closeSheets';
import { tellPermission } from './permission';
import { QuickReplyDrawer } from './QuickReplyDrawer';
import { TextBuyPopup } from './TextBuyPopup';

interface Params {
  /** The peer's IM account. */
  sessionId?: string;
  sessionType?: number | string;
}

/** The call itself has written a failure down, and the user could do nothing about it. */
const ignore = () => {};

function openTalentHomePage(text = '') {
  logger.debug('openTalentHomePage params:', JSON.stringify(text));
  try {
    const { userId } = JSON.parse(text);
    if (userId) NavigationService.navigate('TalentIndex', { masterUserId: userId });
  } catch (error) {
    logger.debug('[im]Failed to parse params:', error);
  }
}

/** A private chat. The shell draws and runs it; here lies what its buttons open. */
export default function InstantP2PMessagingPage() {
  const { sessionId, sessionType }: Params = useRoute().params ?? {};
  const close = useClosePage();

  useFocusEffect(
    useCallback(() => {
      ImManager.imOnP2PMessagingPage({}).catch(ignore);
      const removers = [
        nativeBridge.addListener('openTalentHomePage', (text: string) => openTalentHomePage(text)),
        nativeBridge.addListener('closeP2PPage', () => {
          logger.debug('closeP2PPage');
          close();
        }),
      ];
      return () => {
        for (const remove of removers) remove();
        ImManager.imLeaveP2PMessagingPage({}).catch(ignore);
      };
    }, []),
  );

  useEffect(() => void tellPermission(sessionId).catch(ignore), [sessionId]);

  // A notification reuses the page: what was opened for one peer must not serve the next.
  const peer = useRef(sessionId);
  useEffect(() => {
    if (peer.current === sessionId) return;
    peer.current = sessionId;
    closePeerPopups();
  }, [sessionId]);
  // Nor may a user's data that is still on its way show over an agent's next chat.
  useEffect(() => (identityIsCustomer() ? closeServiceSheets : undefined), []);

  return (
    <View style={styles.page}>
      <ImView
        name="InstantP2PMessagingView"
        params={{ sessionId, sessionType: sessionType ?? 0 }}
        onDestroy={(viewId) => ImManager.imDestroyP2PMessagingPage(viewId).catch(ignore)}
        style={styles.page}
      />
      <QuickReplyDrawer />
      <FollowUpPopups key={sessionId} />
      <TextBuyPopup />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: day.page } });
