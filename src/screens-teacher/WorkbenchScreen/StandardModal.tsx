/*
 * Shows the rules in a scrolling box, with a tick box and a confirm button below. The button works
 * once the box is ticked and the countdown has reached 0; scrolling isn't required and only
 * removes the hint. The tick and the hint are kept here, while the visibility, the seconds and the
 * signing belong to the caller.
 */
import ChevronsDown from 'lucide-react-native/icons/chevrons-down';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { memo, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { openManagementRules } from '#/features/workbench/counsellorPages';
import { rulesText } from '#/features/workbench/rulesText';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Checkbox } from '#/ui/Checkbox';
import { useInsets } from '#/ui/Screen';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { day, radius, space } from '#/ui/tokens';

interface Props {
  visible: boolean;
  /** Seconds until it can be confirmed. */
  countdown: number;
  /**
   * The caller signs and then lowers visible. If that fails the sheet stays up with its tick, and
   * the button can be pressed again.
   */
  onConfirm: () => Promise<void>;
  /** Before the rules' own page opens. */
  onClose: () => void;
}

/** The rules to sign. Neither the back key nor a tap beside it closes this sheet. */
export function StandardModal({ visible, countdown, onConfirm, onClose }: Props) {
  const insets = useInsets();
  const [isTicked, setTicked] = useState(false);
  // Set at the first scroll and not taken back, so the hint stays away on later openings for as
  // long as this component is mounted.
  const [hasScrolled, setScrolled] = useState(false);
  // Each opening asks for the tick anew, also after a visit to the rules' own page.
  useEffect(() => {
    if (visible) setTicked(false);
  }, [visible]);

  // Closes first, so that the sheet doesn't lie over the page it opens. ServiceAgreement asks
  // again when the workbench regains focus, and that brings the sheet back if the rules are still
  // unsigned.
  function openRules() {
    onClose();
    openManagementRules();
  }

  // The larger of the two paddings wins: on a screen without a bottom inset size(16) remains, and
  // a larger inset replaces it rather than adding to it.
  return (
    <SheetFrame visible={visible} backdropOpacity={0.6}>
      <View style={[styles.sheet, { paddingBottom: Math.max(insets.bottom, size(16)) }]}>
        <View style={styles.head}>
          <ShieldCheck size={size(32)} color={day.action} fill={day.chosen} strokeWidth={1.5} />
          <Text size={18} bold role="heading">
            咨询师管理规范
          </Text>
        </View>
        <View>
          <ScrollView
            style={styles.rules}
            contentContainerStyle={styles.text}
            showsVerticalScrollIndicator={false}
            scrollEventThrottle={100}
            onScroll={() => setScrolled(true)}
          >
            <Rules />
          </ScrollView>
          {!hasScrolled && (
            <View style={styles.hint} pointerEvents="none">
              <Text size={12} tone="action">
                下滑查看全部内容
              </Text>
              <ChevronsDown size={size(14)} color={day.action} />
            </View>
          )}
        </View>
        <View style={styles.bar}>
          <Checkbox checked={isTicked} onChange={setTicked} label="我已知悉并同意">
            <Text>我已知悉并同意</Text>
            <Text tone="action" role="link" onPress={openRules}>
              《澄观璐米咨询师管理规范》
            </Text>
          </Checkbox>
          <Button
            title={countdown > 0 ? `确认（${countdown}s）` : '确认'}
            disabled={!isTicked || countdown > 0}
            onPress={onConfirm}
          />
        </View>
      </View>
    </SheetFrame>
  );
}

/**
 * Text props by kind of paragraph; the empty entry leaves a group in the default look, set apart
 * only by the heading margin.
 */
const looks = {
  chapter: { size: 16, bold: true },
  section: { bold: true },
  group: {},
  body: { tone: 'second' },
} as const;

/**
 * Takes no props, so memo keeps it from rendering again while the countdown redraws the sheet
 * every second. A paragraph's text is its key, so no two may be identical.
 */
const Rules = memo(() =>
  rulesText.map(({ kind, text }) => (
    <Text key={text} {...looks[kind]} style={[styles.block, kind !== 'body' && styles.heading]}>
      {text}
    </Text>
  )),
);

/**
 * The hint floats over the end of the rules, so nothing moves when it goes, and since it takes no
 * touches, a drag begun on it still scrolls the text. The bar's automatic top margin pushes it to
 * the bottom when the content is shorter than the sheet's minimum height.
 */
const styles = StyleSheet.create({
  sheet: {
    minHeight: size(545),
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  head: { alignItems: 'center', gap: size(8), paddingTop: size(26), paddingBottom: size(18) },
  rules: { maxHeight: size(291), borderTopWidth: 1, borderBottomWidth: 1, borderColor: day.line },
  text: { paddingHorizontal: size(20), paddingVertical: size(12) },
  block: { lineHeight: size(24) },
  heading: { marginTop: size(10) },
  hint: {
    position: 'absolute',
    bottom: size(10),
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
    paddingHorizontal: size(14),
    paddingVertical: size(6),
    borderRadius: size(16),
    backgroundColor: day.card,
    boxShadow: '0 2px 12px #21203629',
  },
  bar: { marginTop: 'auto', paddingHorizontal: space.margin, paddingTop: size(8), gap: size(4) },
});
