/*
 * Offers the reasons a form can be given and hands one back to it. The list comes from the
 * queryReasons of the form that popupType selects, and a failed load puts an ErrorState with a
 * retry above the rows. What is ticked lives here as pick and reaches the form only through
 * confirm, which calls onChoose and then onClose. Going back closes the sheet without calling
 * onChoose.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { TitleBar } from '#/ui/Screen';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { forms, type PopupType } from './forms';

interface Props {
  popupType: PopupType;
  visible: boolean;
  /** The form's reason; empty for none. */
  reason: string;
  onChoose: (reason: string) => void;
  onClose: () => void;
}

/** The reasons to choose from, over the form. */
export function SelectFeedBackContent({ popupType, visible, reason, onChoose, onClose }: Props) {
  const form = forms[popupType];
  const { content, hasFailed, load } = useLoaded(form.queryReasons);
  const reasons = content?.reasons ?? [];
  // An empty string means that nothing is ticked: it disables the button below, and a second press
  // on the ticked row brings it back.
  const [pick, setPick] = useState(reason);
  // Runs on closing as well as on opening, so an unconfirmed tick does not survive. With reason
  // 'A', ticking 'B' and going back leaves the form at 'A', and the next opening shows 'A' ticked
  // again.
  useEffect(() => setPick(reason), [visible, reason]);

  function back() {
    // Only a hint; the sheet closes either way.
    if (!pick) showToast(form.nothingPicked);
    onClose();
  }
  function confirm() {
    onChoose(pick);
    onClose();
  }

  return (
    <SheetFrame visible={visible} onClose={back} backdropOpacity={0.6} zIndex={101} ignoresTaps>
      <SheetPanel
        onClose={back}
        bottom={<Button title="确定" disabled={!pick} onPress={confirm} />}
      >
        <View style={styles.bar}>
          <TitleBar title={form.reasonTitle} onBack={back} />
        </View>
        {hasFailed && <ErrorState onRetry={load} />}
        {reasons.map((text) => (
          <Touch
            key={text}
            role="radio"
            aria-checked={text === pick}
            onPress={() => setPick(text === pick ? '' : text)}
            style={styles.row}
          >
            <Text size={16} tone={text === pick ? 'action' : 'text'} style={styles.text}>
              {text}
            </Text>
            {text === pick && <Glyph name="check" size={18} width={2.2} color={day.action} />}
          </Touch>
        ))}
      </SheetPanel>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  bar: { marginHorizontal: -space.margin, marginTop: size(-8) },
  row: {
    minHeight: size(52),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: day.line,
  },
  text: { flex: 1 },
});
