/*
 * Takes a written report and sends it through the logger. The text is logged first and the log is
 * then sent at once, with the outcome awaited. Success shows a toast and closes the page after two
 * seconds; failure leaves the text in place for another try.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { Input } from '#/ui/Input';
import { Screen } from '#/ui/Screen';

/** Whoever reads the application's log answers the report: it goes nowhere else. */
export default function ContentComplaint() {
  const close = useClosePage();
  const [text, setText] = useState('');
  const [sent, setSent] = useState(false);

  // Leaving the page within the two seconds clears the timer, so `close` does not run a second
  // time on some other page.
  useEffect(() => {
    if (!sent) return;
    const timer = setTimeout(close, 2000);
    return () => clearTimeout(timer);
  }, [sent]);

  const handleFormSubmit = async () => {
    // Must come before `sendNow`, so that the report is among the entries to be sent.
    logger.error('[用户举报内容]：', text);
    try {
      await logger.sendNow();
    } catch {
      // `sent` stays false here, so the page remains open. Another press logs the text again.
      return showToast('网络异常,请稍后再试');
    }
    showToast('举报成功，平台将会在24小时内给出回复！');
    setSent(true);
  };

  return (
    <Screen scroll>
      <View style={styles.field}>
        <Input
          autoFocus
          multiline
          maxLength={200}
          value={text}
          onChangeText={setText}
          placeholder="请输入您的举报内容"
          style={styles.text}
        />
      </View>
      <Button title="提交" onPress={handleFormSubmit} style={styles.button} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: size(12) },
  text: { minHeight: size(160) },
  button: { marginTop: size(24) },
});
