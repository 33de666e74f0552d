/*
 * Lays out the page for composing a question: the caller's head, the tools, the text field,
 * phrases to tap, examples and a guide. Tool and question belong to the caller and change through
 * its setters, so this form keeps no copy of either. The selected tool goes to `useGuide`, whose
 * answer feeds the phrases, the examples and the guide below the field. A tapped phrase reaches
 * the question through the same setter as typing.
 */
import { type ReactNode, useRef } from 'react';
import { Image, Keyboard, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { headOf } from '#/lib/messages';
import { DragScrollView } from '#/platform/dragScroll';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Input } from '#/ui/Input';
import { SectionTitle } from '#/ui/SectionTitle';
import { LoadAgain } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, space, touch } from '#/ui/tokens';
import { AskSuggestCard, Guide } from './Guide';
import type { ConsultTool } from './types';
import { useGuide } from './useGuide';

/**
 * Holds for both ways into the field: `maxLength` limits typing, while a tapped phrase is put in
 * by code and is therefore cut with `headOf`.
 */
const LONGEST = 200;

interface Props extends Pick<ScrollViewProps, 'onScroll'> {
  head: ReactNode;
  /** In design lengths: about so far the page moves up to keep the field above the keyboard. */
  focusScroll: number;
  tools: ConsultTool[];
  /** Asks for them again, after a failure. */
  onRetryTools?: () => void;
  /** Below 0: none. */
  tool: number;
  selectTool: (id: number) => void;
  /** Is reported with each tool that gets selected. */
  chooseEvent: string;
  /**
   * Kept with its blanks. The counter shows the trimmed length but `maxLength` counts everything:
   * two blanks, "ab" and one more blank show as 2 and use up 5.
   */
  question: string;
  setQuestion: (question: string) => void;
}

/** Where a question is written, for one counsellor or for many. */
export function AskForm(props: Props) {
  const { head, focusScroll, tools, tool, selectTool, question, setQuestion } = props;
  // With no tool selected this is an empty object, so each list in it may be undefined.
  const guide = useGuide(tool, props.chooseEvent);
  const page = useRef<ScrollView>(null);
  // `onLayout` measures from the parent view, not from the top of the page. A ref is enough, since
  // the value is read on focus and never drawn.
  const inputTop = useRef(0);

  const handleInputFocus = useDebounced(() => {
    const y = inputTop.current;
    // A small offset says little about the place on the page, so `focusScroll` is then the main
    // part of the distance. With `focusScroll` 300, a `y` of 6 scrolls to `size(306)`, and a `y`
    // of 400 to `size(100)`.
    page.current?.scrollTo({ y: size(y < 100 ? focusScroll + Math.abs(y) : y - focusScroll) });
  }, 100);

  return (
    <ScrollView
      ref={page}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      // Not `keyboardDismissMode`: in a browser that also answers the page's own scrolling.
      onScrollBeginDrag={Keyboard.dismiss}
      onScroll={props.onScroll}
      scrollEventThrottle={50}
      contentContainerStyle={styles.content}
    >
      {head}
      <SectionTitle title="选择工具" />
      {props.onRetryTools && <LoadAgain onPress={props.onRetryTools} />}
      <DragScrollView {...sideways} contentContainerStyle={styles.tools} role="radiogroup">
        {tools.map((each) => (
          <ToolChip
            key={each.id}
            tool={each}
            selected={each.id === tool}
            onPress={() => selectTool(each.id)}
          />
        ))}
      </DragScrollView>

      <SectionTitle title="输入问题" />
      <View style={styles.field}>
        <Input
          multiline
          aria-label="输入问题"
          placeholder="输入问题，并描述事件的发生背景、当下现状、主要人物的年龄、关系等......"
          maxLength={LONGEST}
          count={question.trim().length}
          value={question}
          onChangeText={setQuestion}
          onFocus={handleInputFocus}
          onLayout={({ nativeEvent }) => {
            inputTop.current = nativeEvent.layout.y;
          }}
        />
      </View>
      <Phrases
        // Another tool's phrases begin at their start.
        key={tool}
        phrases={guide.recommendedQuestions ?? []}
        onPick={(phrase) => setQuestion(headOf(question + phrase, LONGEST))}
      />
      <AskSuggestCard examples={guide.examples} />
      <Guide {...guide} />
    </ScrollView>
  );
}

/**
 * Until the form is ready the button is pale and gets no handler, so `onPress` need not check
 * readiness again.
 */
export const SubmitButton = ({
  isReady,
  onPress,
}: {
  isReady: boolean;
  onPress: () => unknown;
}) => (
  <Button
    title="确定"
    color={isReady ? undefined : '#E4D9FB'}
    onPress={isReady ? onPress : undefined}
  />
);

interface ChipProps {
  tool: ConsultTool;
  selected: boolean;
  onPress: () => void;
}

const ToolChip = ({ tool, selected, onPress }: ChipProps) => (
  <Touch
    role="radio"
    aria-checked={selected}
    onPress={onPress}
    style={[styles.tool, selected && styles.selected]}
  >
    <Image source={{ uri: tool.icon }} style={styles.icon} aria-hidden />
    <Text size={12} bold={selected} tone={selected ? 'action' : 'text'}>
      {tool.name}
    </Text>
  </Touch>
);

/**
 * Renders nothing without phrases, which is also the state before the guide has arrived. Index
 * keys suffice because the form remounts this for each tool.
 */
function Phrases({ phrases, onPick }: { phrases: string[]; onPick: (phrase: string) => void }) {
  if (!phrases.length) return null;
  // Rounded up, so the upper row takes the odd one: five phrases become three and two. Both rows
  // sit in one scroll view and move together.
  const half = Math.ceil(phrases.length / 2);
  return (
    <DragScrollView {...sideways} contentContainerStyle={styles.phrases}>
      {[phrases.slice(0, half), phrases.slice(half)].map((row, line) => (
        <View key={line} style={styles.row}>
          {row.map((phrase, index) => (
            <Touch key={index} onPress={() => onPick(phrase)} style={styles.target}>
              <View style={styles.phrase}>
                <Text size={13}>{phrase}</Text>
              </View>
            </Touch>
          ))}
        </View>
      ))}
    </DragScrollView>
  );
}

/**
 * `edgeToEdge` cancels the page's side padding and the scrolling rows add it again inside, so
 * chips line up with the page at rest yet scroll to its edges. `tool` has a transparent border so
 * that selecting it changes the colour without changing its size.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: space.margin, paddingBottom: size(16) },
  edgeToEdge: { marginHorizontal: -space.margin, flexGrow: 0 },
  tools: { minHeight: size(68), paddingHorizontal: space.margin, gap: size(8) },
  tool: {
    minWidth: size(62),
    paddingHorizontal: size(4),
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(3),
    borderWidth: 1.5,
    borderColor: 'transparent',
    borderRadius: size(14),
    backgroundColor: day.card,
  },
  selected: { borderColor: day.action, backgroundColor: day.chosen },
  icon: { width: size(30), height: size(30) },
  field: { padding: size(6), borderRadius: radius.hero, backgroundColor: day.card },
  phrases: { flexDirection: 'column', paddingHorizontal: space.margin, paddingTop: size(6) },
  row: { flexDirection: 'row', gap: size(8) },
  target: { height: touch, justifyContent: 'center' },
  phrase: {
    paddingHorizontal: size(14),
    paddingVertical: size(7),
    borderRadius: size(18),
    backgroundColor: day.card,
  },
});

/**
 * Stands below `styles` because it reads them while the module loads; the components above read it
 * only when they render. Nested scroll views each need `keyboardShouldPersistTaps`, or a tap on a
 * chip would merely close the keyboard.
 */
const sideways = {
  horizontal: true,
  showsHorizontalScrollIndicator: false,
  keyboardShouldPersistTaps: 'handled',
  style: styles.edgeToEdge,
} as const;
