/*
 * Lets the user type a nickname in a sheet, has it checked and saves it. Leaving the field and
 * pressing "保存" run the same check, moderation first and the allowed characters second; the first
 * only reports, the second goes on to save. For a teacher, saving is just onSuccess; otherwise the
 * server is told first. The sheet does not close itself after saving: that is left to the owner.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { reviseUserMessage, userInfoAudit } from '#/api/users';
import { useWording } from '#/features/settings/useWording';
import { headOf } from '#/lib/messages';
import { keepsFocus } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { IconButton } from '#/ui/IconButton';
import { Input } from '#/ui/Input';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

interface Props {
  isVisible: boolean;
  defaultVal?: string;
  onClose: () => void;
  /** While a promise that it answers with is under way, "保存" waits. */
  onSuccess: (nickname: string) => unknown;
  /** "teacher": the owner saves the nickname itself. */
  identity?: 'teacher';
  placeholder?: string;
}

const LONGEST = 16;
const RULE = '仅限中文、英文、数字';
/** Time to read a toast before the next one takes its place. */
const READING = 1500;
/**
 * The anchors make the whole text count: "璐米88" passes, while "a b", "a_b" and an emoji fail.
 */
const allowed = /^[A-Za-z0-9\u4E00-\u9FA5]+$/;

export function ModifyNickname({
  isVisible,
  defaultVal = '',
  onClose,
  onSuccess,
  identity,
  placeholder,
}: Props) {
  const wording = useWording();
  const [text, setText] = useState(defaultVal);
  /** The moderation refused a text, and none has passed since. */
  const isRefused = useRef(false);
  // Each opening starts from defaultVal again. A defaultVal that changes while the sheet is open
  // also replaces what was typed.
  useEffect(() => {
    if (isVisible) setText(defaultVal);
  }, [isVisible, defaultVal]);

  const nextToast = useRef<ReturnType<typeof setTimeout>>(undefined);
  // The second toast speaks about the text just checked, so it is dropped once the text changes,
  // the sheet opens or closes, or the component goes away.
  useEffect(() => () => clearTimeout(nextToast.current), [text, isVisible]);

  // Blank text is unfit without asking the server. A text that only breaks the character rule
  // leaves isRefused as it was; nothing but 'valid' clears it.
  async function check(typed: string) {
    const nickname = typed.trim();
    if (!nickname) return 'unfit';
    if ((await userInfoAudit({ nickname })).hasRisky) {
      isRefused.current = true;
      return 'unfit';
    }
    if (!allowed.test(nickname)) {
      showToast(RULE);
      return 'againstRule';
    }
    isRefused.current = false;
    return 'valid';
  }

  async function checkOnBlur() {
    if (!text) return showToast('请输入昵称');
    // A check that got no answer is made again by "保存".
    const verdict = await check(text).catch(() => undefined);
    const object = () => showToast('请输入合规内容');
    // Two checks may overlap; without this, the older one's delayed toast could still follow the
    // newer verdict.
    clearTimeout(nextToast.current);
    if (verdict === 'unfit') object();
    // check() has just shown RULE, so this toast waits 1500 ms for it to be read.
    if (verdict === 'againstRule') nextToast.current = setTimeout(object, READING);
  }

  /** Saves the text of this moment, whatever is typed while it is checked. */
  async function save() {
    Keyboard.dismiss();
    // Stops before its own check, so only a check made on leaving the field can lift a refusal.
    if (isRefused.current) return;
    // Taken before the first wait and asked again after the check and after the server's answer,
    // so that a change of user in between ends the saving.
    const isSameUser = rememberUser();
    try {
      if ((await check(text)) !== 'valid' || !isSameUser()) return;
      if (identity !== 'teacher') {
        const { success } = await reviseUserMessage({ nickname: text });
        if (!isSameUser()) return;
        showToast(success ? '昵称修改成功' : '昵称修改失败');
        if (!success) return;
        setText('');
      }
      // Awaited inside the try, so a failure in the owner's own saving shows the same toast as one
      // here.
      await onSuccess(text);
    } catch {
      showToast('昵称修改失败');
    }
  }

  return (
    <Sheet
      visible={isVisible}
      title="修改昵称"
      onClose={onClose}
      bottom={<Button title="保存" disabled={!text} onPress={save} />}
    >
      <View style={styles.form}>
        <Text size={12} tone="second" center>
          {RULE}
        </Text>
        <Input
          aria-label="昵称"
          value={text}
          placeholder={placeholder ?? `${wording.comment.tarot}师会这样称呼你`}
          onChangeText={(typed) => setText(headOf(typed, LONGEST))}
          onBlur={checkOnBlur}
          right={
            text !== '' && (
              <View {...keepsFocus} style={styles.clear}>
                <IconButton
                  icon={CircleX}
                  label="清空"
                  size={18}
                  color={day.third}
                  onPress={() => setText('')}
                />
              </View>
            )
          }
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  form: { gap: size(16), marginTop: size(-8), marginBottom: size(12) },
  clear: { marginRight: size(-12) },
});
