/*
 * Holds the parts that forms share: a titled card for a field, a ready-made contact field built on
 * it, and the page shown after sending. The forms keep their own values and pass them down with a
 * handler, so nothing is stored or checked here. The closing page takes its way out from a hook
 * and needs no handler from the form.
 */
import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { Input } from '#/ui/Input';
import { Text } from '#/ui/Text';
import { day, fade, space } from '#/ui/tokens';

interface SectionProps {
  title: string;
  /** Beside the title. Without one the field has to be filled in. */
  note?: string;
  children: ReactNode;
}

/**
 * The note decides the look as well as the text: given, it is grey and of size 12; left out, 必填
 * appears at 11 in a bordered badge. This is a label only, so the form itself has to refuse an
 * empty field.
 */
export const FormSection = ({ title, note, children }: SectionProps) => (
  <Card style={styles.section}>
    <View style={styles.heading}>
      <Text size={16} bold role="heading">
        {title}
      </Text>
      <Text size={note ? 12 : 11} tone={note ? 'third' : 'action'} style={!note && styles.badge}>
        {note ?? '必填'}
      </Text>
    </View>
    {children}
  </Card>
);

interface ContactProps {
  /**
   * The input is controlled: the form has to store what onChange reports and pass it back here, or
   * the typed text does not stay.
   */
  value: string;
  onChange: (text: string) => void;
  onFocus?: () => void;
  /** What the contact is wanted for. */
  note: string;
}

/**
 * Phone number, messenger name and mail address share this one field, so capitals are not set
 * automatically and no format is enforced; input stops at 30 characters.
 */
export const ContactForm = ({ value, onChange, onFocus, note }: ContactProps) => (
  <FormSection title="联系方式" note="(选填)">
    <Input
      placeholder="手机号/微信号/邮箱"
      maxLength={30}
      autoCapitalize="none"
      value={value}
      onChangeText={onChange}
      onFocus={onFocus}
    />
    <Text size={12} tone="third">
      {note}
    </Text>
  </FormSection>
);

/** What stands in a form's place once it is sent. */
export function Thanks({ title, text }: { title: string; text: string }) {
  // The button closes the page as a whole and does not lead back to an empty form.
  const close = useClosePage();
  return (
    <View style={styles.thanks}>
      <View style={styles.halo}>
        <View style={styles.disc}>
          <Check size={size(32)} color={day.onAction} strokeWidth={2.6} />
        </View>
      </View>
      <Text size={20} bold role="heading">
        {title}
      </Text>
      <Text center tone="second">
        {text}
      </Text>
      <Button title="关闭" onPress={close} style={styles.close} />
    </View>
  );
}

/**
 * The const assertion keeps the literal values; widened to string, they would not fit the style
 * types where this is spread.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * Both circles follow from their sizes: the disc of 64 has a radius of 32, and with a padding of
 * 12 on each side the halo is 88 wide and needs 44. Changing the disc or the padding means
 * changing the radii too.
 */
const styles = StyleSheet.create({
  section: { marginTop: space.gap, gap: size(10) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  badge: {
    paddingHorizontal: size(5),
    borderWidth: 1,
    borderRadius: size(4),
    borderColor: fade(day.action, 0.5),
  },
  thanks: {
    alignItems: 'center',
    gap: size(12),
    paddingTop: size(96),
    paddingHorizontal: size(40),
  },
  halo: { padding: size(12), borderRadius: size(44), backgroundColor: fade(day.good, 0.18) },
  disc: {
    ...centred,
    width: size(64),
    height: size(64),
    borderRadius: size(32),
    backgroundColor: day.good,
  },
  close: { width: size(200), marginTop: size(28) },
});
