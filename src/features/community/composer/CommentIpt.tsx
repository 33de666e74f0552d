/*
 * Shows the field, the chosen picture and the buttons for writing a comment. A send goes through
 * `checkComment` first, and what it answers is handed to `onSend`; the sheet posts nothing itself.
 * Text and picture path are local state, and this code does not clear them after a send. Focus is
 * steered through the functions of `useIptRef`, which the picture button gets as well.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { StringUtils } from '#/lib/texts';
import { isAndroid } from '#/platform/device';
import { growsWithText, keepsFocus } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { useInsets } from '#/ui/Screen';
import { fonts } from '#/ui/styling';
import { day, radius, space } from '#/ui/tokens';
import { checkComment, type WrittenComment } from './checkComment';
import { ImgCard, SendBtn, UploadImgBtn } from './parts';
import { OFFLINE } from './useCommonDrawer';
import { useIptRef } from './useIptRef';
import { withStickKeyboard } from './withStickKeyboard';

interface Props {
  /**
   * Changes the hint alone; whom the reply is for must be known to `onSend`.
   */
  replyName?: string;
  /** Gets what has passed the moderation. No further send starts before its promise has ended. */
  onSend: (comment: WrittenComment) => unknown;
  onBlur?: () => void;
}

const LONGEST = 300;

function Sheet({ replyName, onSend, onBlur }: Props) {
  const [text, setText] = useState('');
  const [path, setPath] = useState<string>();
  const { textInputRef, iptFocus, iptBlur } = useIptRef();
  const { bottom } = useInsets();
  // Wraps the whole of `onSendContent`, so a second tap cannot upload and post the same comment
  // again while the first is running.
  const alone = useOneAtATime();
  // A picture alone is enough to send, even with blank text.
  const isEmpty = !StringUtils.hasContentNotEmptyOrWhitespace(text) && !path;
  const hint = replyName ? `回复 ${replyName}` : '说点什么...';

  // Runs once, after the first render, when the ref already points to the field.
  useEffect(iptFocus, []);

  async function onSendContent() {
    if (isEmpty) return showToast('请输入评论内容');
    showLoading('评论中...');
    try {
      // Hidden before the page takes over, whose own overlay must stay.
      const comment = await checkComment(text, path).finally(hideLoading);
      // React sets the ref to null when the field unmounts. The check may take long, and a comment
      // whose sheet has been closed meanwhile must not be posted.
      const hasClosed = !textInputRef.current;
      if (hasClosed) return;
      // No comment means that the moderation refused it, while a check that could not be made
      // rejects and ends in the `catch`.
      if (comment) await onSend(comment);
      else showToast('评论内容包含敏感词汇，请修改后再试');
    } catch {
      // Also reached when `onSend` rejects, because it is awaited inside the `try`.
      showToast(OFFLINE);
    }
  }

  return (
    <View style={[styles.sheet, isAndroid && { paddingBottom: size(4) + bottom }]}>
      <View style={styles.box}>
        <TextInput
          ref={textInputRef}
          multiline
          maxLength={LONGEST}
          value={text}
          onChangeText={setText}
          onBlur={onBlur}
          aria-label={hint}
          placeholder={hint}
          placeholderTextColor={day.third}
          selectionColor={day.action}
          style={[styles.field, growsWithText]}
        />
        {path ? <ImgCard path={path} onDelete={() => setPath(undefined)} /> : null}
      </View>
      <View style={styles.row} {...keepsFocus}>
        <UploadImgBtn onChosen={setPath} iptFocus={iptFocus} iptBlur={iptBlur} />
        <SendBtn disabled={isEmpty} onPress={() => alone(onSendContent)} />
      </View>
    </View>
  );
}

/** The sheet in which a comment or a reply is written; `useCommonDrawer` steers it. */
export const CommentIpt = withStickKeyboard(Sheet);

/**
 * Shared by line height and field height, so the field grows from one line to exactly three, 22 to
 * 66 before scaling, and does not cut a line in half.
 */
const LINE = size(22);
const styles = StyleSheet.create({
  sheet: {
    gap: size(4),
    paddingTop: space.margin,
    paddingBottom: size(4),
    paddingHorizontal: space.margin,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: day.card,
  },
  box: { padding: size(12), borderRadius: size(12), backgroundColor: day.raised },
  field: {
    ...fonts.plain,
    minHeight: LINE,
    maxHeight: LINE * 3,
    padding: 0,
    fontSize: size(15),
    lineHeight: LINE,
    color: day.text,
    textAlignVertical: 'top',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
});
