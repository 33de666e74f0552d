/*
 * Opens a chosen memory card over the whole screen and offers to delete it, save its poster or
 * share it. The outer component handles only the modal, its background and the tap that closes it.
 * The inner one exists only while there is a card, and owns the delete question and the handle of
 * the share popup. Saving goes through the native shell, sharing through the popup, and both use
 * the poster address the owner passes in. Deleting is only reported to the owner, who removes the
 * card and closes the view.
 */
import { Image } from 'expo-image';
import Download from 'lucide-react-native/icons/download';
import Quote from 'lucide-react-native/icons/quote';
import Share2 from 'lucide-react-native/icons/share-2';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MemoryEvent } from '#/api/healing';
import type { MasterInfo } from '#/api/masters';
import { Dawn } from '#/features/conversation/healing/Dawn';
import { PopupType, SharePopup, type SharePopupHandle } from '#/features/sharing/SharePopup';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { nativeMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';
import { DialogConfirm } from '#/ui/DialogConfirm';
import { IconButton } from '#/ui/IconButton';
import { LuMiModal } from '#/ui/LuMiModal';
import { byPhrases } from '#/ui/styling';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { day, fade, radius } from '#/ui/tokens';

interface Props {
  /**
   * While this is missing, the card's content is not mounted at all, whatever the visible flag
   * says.
   */
  sentenceObj?: MemoryEvent;
  showTheasureThingsPopup: boolean;
  /** Empty until it has come. */
  poster: string;
  master: MasterInfo;
  /**
   * Reached in two ways, from the modal itself and from a tap outside the card.
   */
  onClose: () => void;
  /**
   * Called only after the person has confirmed. The view does not close itself here; the owner
   * does that once the card is really gone.
   */
  onDelete: () => void;
}

/** One memory card on the whole screen, to keep, share or let go. */
export const ThingModel = ({ sentenceObj, showTheasureThingsPopup, ...rest }: Props) => (
  <LuMiModal
    useProvider
    visible={showTheasureThingsPopup}
    animationIn="fadeIn"
    animationOut="fadeOut"
    backdropOpacity={0}
    onClose={rest.onClose}
  >
    <Dawn />
    <TapOutside onPress={rest.onClose} />
    {sentenceObj && <OpenCard card={sentenceObj} {...rest} />}
  </LuMiModal>
);

/**
 * A rejected native call, a missing answer and any code but 0 all end in the same catch, so each
 * failure gives the person one toast and leaves one entry in the log.
 */
async function downloadTheasureThing(imageUrl: string) {
  try {
    const answer = await nativeMethod<{ code?: number } | undefined>('saveImg', { imageUrl });
    // Throwing puts an answered refusal on the same path as a failed call. With no answer,
    // `answer?.code` is undefined, which is not 0 either, so silence does not count as saved.
    if (answer?.code !== 0) throw new Error(`saveImg answered with code ${answer?.code}`);
    showToast('保存成功');
  } catch (error) {
    showToast('保存失败');
    logger.error('[记忆卡片]保存失败', error);
  }
}

/**
 * The outer component spreads `onClose` in as well; it is not picked because nothing inside the
 * card closes the view.
 */
type OpenCardProps = { card: MemoryEvent } & Pick<Props, 'poster' | 'master' | 'onDelete'>;

function OpenCard({ card, poster, master, onDelete }: OpenCardProps) {
  // The question lives here so that it goes with the card: when the card is cleared this component
  // unmounts, and the next one opens without a question left over.
  const [isAsking, setIsAsking] = useState(false);
  const sharing = useRef<SharePopupHandle>(null);
  const save = () => downloadTheasureThing(poster);
  const share = () => sharing.current?.show({ type: PopupType.IMAGE, posterUrl: poster });
  // The dialog goes away before the deletion starts, because the owner waits for the server and
  // the question should not stand there to be confirmed again. If the server refuses, the card is
  // still open and the person can ask once more.
  function confirm() {
    setIsAsking(false);
    onDelete();
  }

  return (
    <View style={styles.content}>
      <Image source={card.emotionUrl} style={styles.face} />
      <Text size={28} serif bold role="heading">
        {card.emotion}
      </Text>
      <View style={styles.card}>
        <View style={styles.opening}>{quote}</View>
        <Text size={18} serif center style={styles.sentence}>
          {card.event}
        </Text>
        <View style={styles.closing}>{quote}</View>
        <Text size={12} tone="second" center style={styles.when}>
          {card.timeText}的{card.timeStage}， 你和{master.nickname}聊了这些。
        </Text>
        <View style={styles.actions}>
          <IconButton icon={Trash2} label="删除" onPress={() => setIsAsking(true)} />
          <IconButton icon={Download} label="保存" onPress={save} />
          <IconButton icon={Share2} label="分享" onPress={share} />
        </View>
      </View>
      <DialogConfirm
        isVisible={isAsking}
        message="确定要删除？"
        confirmButtonText="确定"
        onCancel={() => setIsAsking(false)}
        onConfirm={confirm}
      />
      <SharePopup ref={sharing} />
    </View>
  );
}

/**
 * Declared below the component but read only while it renders, when the module has long been
 * evaluated. The same mark serves both ends of the sentence: `opening` turns it by 180 degrees.
 */
const quote = <Quote size={size(22)} strokeWidth={0} fill={fade(day.action, 0.2)} />;

/**
 * A card 311 wide with 24 of padding on each side leaves 263 for the text, before scaling.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: size(8), marginBottom: size(40) },
  face: { width: size(104), height: size(104) },
  card: {
    width: size(311),
    marginTop: size(16),
    paddingTop: size(24),
    paddingHorizontal: size(24),
    borderRadius: radius.sheet,
    backgroundColor: day.card,
    boxShadow: `0 12px 32px ${fade(day.action, 0.1)}`,
  },
  opening: { alignSelf: 'flex-start', transform: [{ rotate: '180deg' }] },
  closing: { alignSelf: 'flex-end' },
  sentence: { ...byPhrases, marginVertical: size(14), lineHeight: size(32) },
  when: { marginVertical: size(16) },
  actions: {
    paddingVertical: size(10),
    borderTopWidth: 1,
    borderTopColor: day.line,
    flexDirection: 'row',
    justifyContent: 'space-around',
  },
});
