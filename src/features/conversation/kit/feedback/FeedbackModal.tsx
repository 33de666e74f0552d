/*
 * Shows a sheet on which a person ticks labels, writes a text or does both, and hands the result
 * to `onSubmit`. Nothing is sent from here; the owner decides what becomes of the reasons. The
 * draft lives in FeedbackModal while `isVisible` belongs to the owner, so submitting, swiping down
 * and the frame's own closing all run through `close`, which settles both. SwipedAway wraps the
 * whole panel, and CustomFeedbackTextInput keeps the field and the button under it above the
 * keyboard.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, PanResponder, StyleSheet, TextInput, View } from 'react-native';
import type { EvaluationConfig } from '#/api/masters';
import { isAndroid } from '#/platform/device';
import { growsWithText, sendsOnReturn } from '#/platform/keyboard';
import { anyWay } from '#/platform/swipes';
import { size } from '#/platform/windowSize';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { useSteady } from '#/ui/hooks/useSteady';
import { useInsets } from '#/ui/Screen';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, radius, space, touch } from '#/ui/tokens';
import { fieldText } from '../parts';
import type { Reasons } from './rate';

interface Props {
  feedbackObj?: Partial<EvaluationConfig>;
  /** Which of the master's labels it offers. */
  type?: 'bad' | 'good';
  isVisible: boolean;
  setIsVisible(isVisible: boolean): void;
  onSubmit(reasons: Reasons): void;
}

/** Free under the button, above what the phone keeps for itself. */
const FOOT = 40;
/**
 * Doubles as the field's accessible label, since the field has no caption.
 */
const PLACEHOLDER = '留下更多反馈，您的建议对我们很宝贵';

/** Asks what was wrong: labels, a text, or both. */
export function FeedbackModal({
  feedbackObj,
  type = 'bad',
  isVisible,
  setIsVisible,
  onSubmit,
}: Props) {
  const insets = useInsets();
  const [chosen, setChosen] = useState<string[]>([]);
  const [text, setText] = useState('');
  // Without a config, or without labels for this `type`, the list is empty and a text alone can
  // make the sheet ready.
  const labels = feedbackObj?.evaluationReason?.[type] ?? [];
  const feedbackReason = text.trim();
  // Blanks do not count: a text of three spaces is trimmed to '' and leaves the button disabled
  // unless a label is ticked.
  const isReady = chosen.length > 0 || feedbackReason !== '';

  // A newly ticked label goes to the end, so `chosen` keeps the order of ticking, and `submit`
  // joins the labels in that order.
  const toggle = (label: string) =>
    setChosen(
      chosen.includes(label) ? chosen.filter((each) => each !== label) : [...chosen, label],
    );

  // The owner keeps this component mounted while the sheet is hidden, so the draft has to be
  // emptied here or it would be back at the next opening.
  function close() {
    setIsVisible(false);
    setChosen([]);
    setText('');
  }
  function submit() {
    // Two labels 'a' and 'b' arrive as 'a,b'; none arrive as ''.
    onSubmit({ feedbackLabel: chosen.join(','), feedbackReason });
    close();
  }

  // The sheet is light under every theme of the conversation: it takes no `blackStyle` and its
  // colours come from `day`.
  return (
    <SheetFrame visible={isVisible} onClose={close}>
      <Theme mode="day">
        <SwipedAway onAway={close}>
          <View style={[styles.panel, { paddingBottom: insets.bottom + FOOT }]}>
            <View style={styles.grip} />
            <Text size={17} center role="heading" style={styles.title}>
              澄观璐米如何更好地满足您的需求
            </Text>
            <View style={styles.labels}>
              {labels.map((label) => {
                const isChosen = chosen.includes(label);
                return (
                  <Touch
                    key={label}
                    role="checkbox"
                    aria-checked={isChosen}
                    onPress={() => toggle(label)}
                    style={styles.target}
                  >
                    <View style={[styles.label, isChosen && styles.filled]}>
                      <Text tone={isChosen ? 'onAction' : 'text'}>{label}</Text>
                    </View>
                  </Touch>
                );
              })}
            </View>
            <CustomFeedbackTextInput
              value={text}
              onChangeText={setText}
              delay={isAndroid ? FOOT : insets.bottom + FOOT / 2}
            >
              <Touch
                disabled={!isReady}
                onPress={submit}
                style={[styles.submit, isReady && styles.filled]}
              >
                <Text size={16} bold center tone="onAction">
                  提交
                </Text>
              </Touch>
            </CustomFeedbackTextInput>
          </View>
        </SwipedAway>
      </Theme>
    </SheetFrame>
  );
}

interface FieldProps {
  value: string;
  onChangeText(text: string): void;
  /** So much of the keyboard's height is free below already. */
  delay: number;
  /** Under the field; it stays above the keyboard too. */
  children: ReactNode;
}

function CustomFeedbackTextInput({ delay, children, ...field }: FieldProps) {
  // The spacer below takes only what the panel's own bottom padding does not cover yet. With a
  // keyboard of 336 and a bottom inset of 34, `delay` is 34 + 20 = 54 off Android, so the spacer
  // is 282. With the keyboard closed the difference is negative and is held at 0.
  const keyboardHeight = useKeyboardHeight();
  // The field submits nothing by itself: on Android sendsOnReturn gets an empty callback, which
  // leaves submitting to the button in `children`.
  return (
    <>
      <TextInput
        {...field}
        {...(isAndroid && { multiline: true, enterKeyHint: 'send', ...sendsOnReturn(() => {}) })}
        aria-label={PLACEHOLDER}
        placeholder={PLACEHOLDER}
        placeholderTextColor="#AAAAAA"
        selectionColor={day.action}
        style={[fieldText, growsWithText, styles.field]}
      />
      {children}
      <View style={{ height: Math.max(keyboardHeight - delay, 0) }} />
    </>
  );
}

/** Follows a finger downwards, and goes when that was far or fast. */
function SwipedAway({ onAway, children }: { onAway(): void; children: ReactNode }) {
  // The pan responder is built once, on the first render, so it calls `onAway` through this object
  // and not through the prop it saw then.
  const steady = useSteady({ onAway });
  const [way] = useState(() => new Animated.Value(0));
  // Stops a spring that is still running when the sheet goes.
  useEffect(() => () => way.stopAnimation(), [way]);
  const [{ panHandlers }] = useState(() => {
    // Also runs when another responder takes the gesture over; otherwise the panel would stay
    // where the finger left it.
    const comeBack = () => Animated.spring(way, { toValue: 0, useNativeDriver: false }).start();
    return PanResponder.create({
      // Claims a touch only once it has moved more than 10 down and more down than sideways: 12
      // down and 5 across is a swipe, 12 down and 15 across is not. Plain taps therefore still
      // reach the labels and the button.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => dy > 10 && dy > Math.abs(dx),
      // Held at 0 so that moving back above the starting point cannot lift the panel off the
      // bottom.
      onPanResponderMove: (_, { dy }) => way.setValue(Math.max(dy, 0)),
      // Either is enough: a drag beyond size(80), or a speed above 0.8 at the moment of release,
      // however short the way. A slow release at exactly size(80) springs back.
      onPanResponderRelease: (_, { dy, vy }) =>
        dy > size(80) || vy > 0.8 ? steady.onAway() : comeBack(),
      onPanResponderTerminate: comeBack,
    });
  });
  return (
    <Animated.View {...panHandlers} style={[anyWay, { transform: [{ translateY: way }] }]}>
      {children}
    </Animated.View>
  );
}

/**
 * `filled` stands after the base style wherever it is used, so its background replaces that of a
 * label or of the disabled button.
 */
const styles = StyleSheet.create({
  panel: {
    paddingHorizontal: space.margin,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  grip: {
    width: size(36),
    height: size(4),
    marginTop: size(8),
    borderRadius: size(2),
    alignSelf: 'center',
    backgroundColor: '#E0DFEA',
  },
  title: { marginVertical: size(16), fontWeight: '500' },
  labels: { flexDirection: 'row', flexWrap: 'wrap', columnGap: size(8) },
  target: { minHeight: touch, justifyContent: 'center' },
  label: {
    paddingHorizontal: size(14),
    paddingVertical: size(7),
    borderRadius: size(26),
    backgroundColor: day.raised,
  },
  filled: { backgroundColor: day.action },
  field: {
    minHeight: touch,
    maxHeight: size(110),
    marginTop: space.gap,
    marginBottom: size(20),
    paddingHorizontal: size(16),
    paddingVertical: size(10),
    borderRadius: size(22),
    color: day.text,
    backgroundColor: day.raised,
  },
  submit: {
    height: size(51),
    borderRadius: size(41),
    justifyContent: 'center',
    backgroundColor: 'rgba(117, 99, 167, 0.3)',
  },
});
