/*
 * Loads the notice about answering as rich text and shows it in a dialog. The text is fetched by
 * question type whether or not the dialog is visible, so it may be there before it is opened.
 * Whether it is shown is up to the parent, which hears of the button through `onClose`.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { getNotice } from '#/api/answering';
import { QuestionType } from '#/api/questionRecords';
import { size, windowSize } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { Html, type HtmlClasses } from '#/ui/Html';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { LuMiModal } from '#/ui/LuMiModal';
import { day } from '#/ui/tokens';

interface Props {
  visible?: boolean;
  onClose: (visible: false) => void;
  questionType?: number;
}

/** The rules that a counsellor accepts by answering. Only its button closes it. */
export function NoticePopup({ visible = true, onClose, questionType }: Props) {
  // Stays empty until a notice arrives. After a failed request the former text remains and the
  // error is only logged.
  const [notice, setNotice] = useState('');

  useAskingEffect(
    (isCurrent) => {
      // Undirected questions have the notice 3, while any other type, and one not yet known, gets
      // 1. `isCurrent` is asked before storing because the type may change while a request is out.
      getNotice(questionType === QuestionType.UNDIRECTED ? 3 : 1).then(
        ({ content }) => isCurrent() && setNotice(content?.noticeRichText ?? ''),
        (error) => logger.error('获取解答须知失败', error),
      );
    },
    [questionType],
  );

  return (
    <LuMiModal visible={visible} animationIn="zoomIn" animationOut="zoomOut">
      <DialogBox
        title="解答须知"
        buttons={<Button title="我知道了" onPress={() => onClose(false)} style={styles.button} />}
      >
        <ScrollView style={styles.text}>
          <Html html={notice} classes={classes} />
        </ScrollView>
      </DialogBox>
    </LuMiModal>
  );
}

const grey = { color: day.second, fontSize: size(16), lineHeight: size(24) };

const classes: HtmlClasses = {
  noticeItem: { flexDirection: 'row', marginTop: size(8) },
  label: { ...grey, marginRight: size(4), flexShrink: 0 },
  contentText: grey,
  highlight: { color: day.action, fontWeight: '500' },
};

/**
 * The text takes at most 55% of the window's height, 440 of 800, and scrolls beyond that. Without
 * `flexGrow: 0` a short notice could be stretched.
 */
const styles = StyleSheet.create({
  text: { maxHeight: windowSize.height * 0.55, flexGrow: 0 },
  button: { flex: 1 },
});
