/*
 * Edits the room's announcement in a sheet and hands it over only after a moderation check.
 * Leaving the field checks the text early and merely warns; the button checks again and, on a fit
 * text, calls `onSuccess`. Both go through `check`, which remembers a risky text so that the field
 * can show its error.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { Input } from '#/ui/Input';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { isRisky, RISKY_ANNOUNCEMENT } from './isRisky';

interface Props {
  isVisible: boolean;
  defaultVal: string;
  onClose: () => void;
  onSuccess: (text: string) => void;
}

/**
 * 130 characters pass, 131 are refused whole and the old text stays. The toast spells the number
 * out, so change both together.
 */
const MAX_LENGTH = 130;

export function ModifyAnnouncement({ isVisible, defaultVal, onClose, onSuccess }: Props) {
  const [text, setText] = useState(defaultVal);
  /** The mark belongs to the text that was checked, and goes when that is mended. */
  const [riskyText, setRiskyText] = useState<string>();
  /** A check that answers after an opening or a closing is of no interest. */
  const visit = useLatestCall();
  // Checks and marks use the trimmed text, while the counter and `onSuccess` use the text as
  // typed.
  const trimmed = text.trim();

  // Each opening starts again from `defaultVal`, dropping what was typed but not confirmed.
  useEffect(() => {
    visit.drop();
    if (isVisible) setText(defaultVal);
  }, [isVisible]);

  function type(typed: string) {
    if (typed.length > MAX_LENGTH) showToast('直播间公告字数限制为130个字符');
    else setText(typed);
  }

  // 'none' means no verdict: the text is blank, or the visit it was asked in is over. A failed
  // request throws, and each caller deals with that itself.
  async function check() {
    const isSameVisit = visit.watch();
    if (!trimmed) return 'none';
    const risky = await isRisky(trimmed);
    if (!isSameVisit()) return 'none';
    setRiskyText(risky ? trimmed : undefined);
    return risky ? 'risky' : 'fit';
  }

  async function warn() {
    // "确定" checks again, and tells of a failure.
    const verdict = await check().catch(() => 'none');
    if (verdict === 'risky') showToast(RISKY_ANNOUNCEMENT);
  }

  async function confirm() {
    Keyboard.dismiss();
    try {
      // A text already marked risky is not sent again; its error is on display. 'none' ends here
      // too, so a blank text is never handed over.
      if (trimmed === riskyText || (await check()) !== 'fit') return;
      showToast('公告修改成功');
      onSuccess(text);
      setText('');
    } catch {
      showToast('公告修改失败');
    }
  }

  return (
    <Sheet
      visible={isVisible}
      title="直播间公告"
      onClose={onClose}
      height={windowSize.height * 0.8}
    >
      <Input
        multiline
        numberOfLines={4}
        placeholder="直播间公告"
        value={text}
        onChangeText={type}
        onBlur={warn}
        error={trimmed === riskyText ? RISKY_ANNOUNCEMENT : undefined}
        style={styles.field}
      />
      <Text size={12} tone="third" style={styles.count}>{`${text.length}/${MAX_LENGTH}`}</Text>
      <Button title="确定" onPress={confirm} style={!trimmed && styles.pale} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  field: { minHeight: size(168) },
  count: { alignSelf: 'flex-end', marginTop: size(6), marginBottom: size(20) },
  pale: { opacity: 0.4 },
});
