/*
 * Collects a question and its type, then hands both to `handleSubmit`, which is set up for the
 * order page. The page owns the state and `AskForm` reports each change back to it. The types come
 * from a request, but the form does not wait for it. Scrolling drives one more piece of state,
 * which whitens the area behind the title bar.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TYPE_ENUM } from '#/api/questionRecords';
import { queryConsultTypes } from '#/api/questions';
import { CombinArchivePopup } from '#/features/profiles/CombinArchivePopup';
import { AskForm, SubmitButton } from '#/features/questions/asking/AskForm';
import type { ConsultTool } from '#/features/questions/asking/types';
import { useSubmitQuestion } from '#/features/questions/asking/useSubmitQuestion';
import { inOut } from '#/features/tarot/movement';
import { gradually, Moving } from '#/platform/moving';
import { size } from '#/platform/windowSize';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen, useInsets } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, titleBar } from '#/ui/tokens';

/** A question to whoever answers it: the order page lets the user say who. */
export default function MasterQuickAskScreen() {
  const { content, hasFailed, load } = useLoaded(queryConsultTypes);
  // Starts on the tarot type, so a question can be submitted before the list of types arrives or
  // after it has failed.
  const [tool, selectTool] = useState<number>(TYPE_ENUM.TAROT);
  const [question, setQuestion] = useState('');
  // Holds only which side of the 100 mark the scroll is on, so most scroll events set the value it
  // already has and change nothing.
  const [isScrolled, setScrolled] = useState(false);
  const { promptRef, handleSubmit } = useSubmitQuestion('MasterQuickAskConfirmOrder');

  // Without them the user can still ask the cards.
  const tools: ConsultTool[] = (content ?? []).map((each) => ({
    id: each.type,
    icon: each.pic,
    ...each,
  }));
  // Undefined while the list is missing or has no such type; the submit then carries `type` alone.
  const toolsObj = tools.find(({ id }) => id === tool);
  // A question of nothing but spaces keeps the button unready. The trimming is for this test only:
  // the text is submitted as typed.
  const submit = (
    <SubmitButton
      isReady={question.trim() !== ''}
      onPress={() => handleSubmit({ type: tool, question, toolsObj })}
    />
  );
  // The retry is offered only after a failed load, not while the first one is still running.
  return (
    <Screen title="提问" backdrop={<Backdrop isBarWhite={isScrolled} />} bottom={submit}>
      <AskForm
        head={<Header />}
        focusScroll={240}
        tools={tools}
        onRetryTools={hasFailed ? load : undefined}
        tool={tool}
        selectTool={selectTool}
        chooseEvent="1vN_QA_tool_choose"
        question={question}
        setQuestion={setQuestion}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 100)}
      />
      <CombinArchivePopup ref={promptRef} />
    </Screen>
  );
}

/**
 * The gradient lies behind the page, with a plain bar over its top that fades in and out by
 * `isBarWhite`. It takes no touches, so it cannot get in the way of the form.
 */
function Backdrop({ isBarWhite }: { isBarWhite: boolean }) {
  // The bar has to cover the inset at the top as well as the title row.
  const height = useInsets().top + titleBar.height;
  return (
    <View style={styles.backdrop} pointerEvents="none">
      <Moving style={[styles.bar, whitening, { height, opacity: isBarWhite ? 1 : 0 }]} />
    </View>
  );
}

/**
 * The ring is positioned absolutely, so it takes no room from the lines of text.
 */
const Header = () => (
  <View style={styles.header}>
    <StarRing size={size(124)} color={day.action} style={styles.ring} />
    <Text size={26} serif bold>
      深呼吸
    </Text>
    <Text size={26} serif bold>
      输入你的问题
    </Text>
    <Text size={13} tone="second" style={styles.motto}>
      捕捉来自宇宙深处的能量
    </Text>
  </View>
);

/**
 * Made once for the module rather than on each render; `Backdrop` reads it only when it is drawn.
 */
const whitening = gradually({ opacity: [1000, inOut] });

/**
 * The gradient ends in `day.page`, so that its lower edge shows no seam against a page of that
 * colour.
 */
const styles = StyleSheet.create({
  backdrop: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: size(300),
    ...gradient(`linear-gradient(180deg, #E4D9FB, ${day.page})`),
  },
  bar: { backgroundColor: day.card },
  header: { height: size(132), justifyContent: 'center', paddingLeft: size(4) },
  ring: { position: 'absolute', right: 0, bottom: 0, opacity: 0.55 },
  motto: { marginTop: size(4) },
});
