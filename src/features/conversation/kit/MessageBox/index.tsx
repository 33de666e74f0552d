/*
 * Draws one message as a bubble and picks the extras around it from the props: cards for birth
 * charts and tarot, recommended questions, feedback buttons, a retry button and a long press menu.
 * Tapped questions and retries both go through `ask` to the parent's `handleSend`. The menu's
 * state is split: the bubble's measured frame is kept here, while the parent's `activeBox` says
 * which message has its menu open. `memo` skips a render when the props are shallowly equal, so a
 * changed message has to arrive as new prop values.
 */
import { memo, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { AstroProfileTip } from '../cards/AstroProfileTip';
import { BaziContent, BaziPreBirth, MoYunSou, ResendSelectFile } from '../cards/birthCards';
import { SwitchCard, TarotSpreadTip } from '../cards/TarotSpreadTip';
import { Dianzan } from '../feedback/Dianzan';
import { FeedbackModal } from '../feedback/FeedbackModal';
import { LongPress } from '../feedback/LongPress';
import type { Box } from '../feedback/placeMenu';
import { useAnswerFeedback } from '../feedback/useAnswerFeedback';
import { lookOf } from '../look';
import { readsBirthCharts } from '../masters';
import { bubbleShape, Divider, itemMargins, textOf } from '../parts';
import type { BubbleProps } from '../types';
import { NO_MENU } from '../useBubbleMenu';
import { useLock } from '../useLock';
import { Content } from './Content';
import { AskMe, Recommends } from './Recommends';
import { Resend } from './Resend';

/** One text of a conversation, with everything that belongs to it. */
export const MessageBox = memo((props: BubbleProps) => {
  // A message without an id gets `NO_MENU`, and the menu is not drawn for that id. One without a
  // role counts as the user's.
  const { id = NO_MENU, role = 'user', blackStyle, master, sessionType, baziType } = props;
  const { isNewUserWelcome, showOperator, baziArr, setActiveBox } = props;
  const look = lookOf(blackStyle);
  const text = textOf(props.content);
  const isUser = role === 'user';
  const questions = props.recommendQuestion ?? [];
  const hasQuestions = questions.length > 0;
  // The values spelt `histroy` are compared literally, here and in the next line, so correcting
  // the spelling on one side alone would hide the cards.
  const hasSpread = sessionType === 'tarot' || sessionType === 'histroyTarot';
  const hasChart = sessionType === 'astro' || sessionType === 'histroyAstro';
  // Used for its truthiness only, and only for a master's bubble: with extras inside, the bubble
  // fills the row instead of shrinking to its text.
  const isWide = isNewUserWelcome || hasQuestions || showOperator || hasChart || baziType;

  // The same `actions` go to the buttons in the bubble and to the long press menu, so both act on
  // one feedback state.
  const { feedbackState, actions, sheet } = useAnswerFeedback(props);
  // While this is locked, the retry button is disabled.
  const resend = useLock(2000);
  /** The recommended question that was tapped, until it is taken. */
  const underWay = useRef('');
  const box = useRef<View>(null);
  const [pressed, setPressed] = useState<Box>();

  function handleLongPress() {
    // The menu is placed by window coordinates, which change as the page scrolls, so they are
    // measured anew at each long press. The answer comes in a callback, and the menu is opened
    // from there, once the frame is known.
    box.current?.measureInWindow((x, y, width, height) => {
      setPressed({ x, y, width, height });
      // Naming this message closes the menu of another, since each compares its own id with the
      // one `activeBox`.
      setActiveBox?.(id);
    });
  }

  // Never rejects, which both callers rely on: one has to clear its mark afterwards, the other
  // does not wait at all.
  async function ask(question: string) {
    try {
      await props.handleSend?.(question);
    } catch {
      // The screen has told the person, and the question is still there to be tapped again.
    }
  }

  async function handleRecommendSend(question: string, textIndex: number) {
    // A double tap asks once.
    if (underWay.current === question) return;
    // A ref changes at once, whereas state would still show the old value to a second tap before
    // the next render. A different question is not held back.
    underWay.current = question;
    // Comes after the double tap check and before the sending, so a question is counted once per
    // accepted tap, even if sending it then fails.
    reportBuryingPoint('recomment_question_click', {
      name: master?.nickname,
      text: question,
      textIndex,
    });
    await ask(question);
    // Reached after a failure too, as `ask` swallows it; otherwise the same question could not be
    // tapped again.
    underWay.current = '';
  }

  function handleResend() {
    // An empty text neither sends nor takes the lock. `void` drops the promise, so the lock is not
    // given the sending to wait for.
    if (text) resend.run(() => void ask(text));
  }

  return (
    <View style={styles.item}>
      {isNewUserWelcome && (
        <View style={[styles.portrait, { borderColor: look.named }]}>
          <Avatar uri={master?.avatar} name={master?.nickname} size={92} round />
        </View>
      )}
      <View style={[styles.row, isUser && styles.mine]}>
        {isUser && props.resendMsg && (
          <Resend isDisabled={resend.isLocked} handleResend={handleResend} />
        )}
        {/* No button: it holds some. */}
        <Pressable
          ref={box}
          accessible={false}
          tabIndex={-1}
          onLongPress={handleLongPress}
          style={[
            styles.bubble,
            isUser
              ? { backgroundColor: look.userBubble, borderColor: look.userBubble }
              : { backgroundColor: look.bubble, borderColor: look.edge },
            !isUser && isWide && styles.wide,
          ]}
        >
          <Content
            blackStyle={blackStyle}
            content={text}
            isUser={isUser}
            isAiAnswer={props.isAiAnswer}
            masterType={master?.masterType}
          />
          {readsBirthCharts(master) && baziArr && <BaziContent baziArr={baziArr} />}
          {baziType === 'noOutRange' && <BaziPreBirth {...props} />}
          {baziType === 'outRange' && (
            <MoYunSou
              blackStyle={blackStyle}
              moYunSou={props.moYunSou}
              content={props.userQuestionText}
            />
          )}
          {hasQuestions && isNewUserWelcome && <Divider blackStyle={blackStyle} />}
          {hasQuestions && <AskMe blackStyle={blackStyle} isNewUserWelcome={isNewUserWelcome} />}
          {hasSpread && <TarotSpreadTip {...props} />}
          {hasChart && <AstroProfileTip {...props} />}
          {hasQuestions && (
            <Recommends
              blackStyle={blackStyle}
              recommendQuestion={questions}
              handleRecommendSend={handleRecommendSend}
            />
          )}
          {showOperator && (
            <Dianzan blackStyle={blackStyle} feedbackState={feedbackState} {...actions} />
          )}
        </Pressable>
      </View>
      {baziType === 'noOutRange' && sessionType === 'birth' && (
        <ResendSelectFile blackStyle={blackStyle} />
      )}
      {props.spreadName ? <SwitchCard {...props} /> : null}
      {pressed && id !== NO_MENU && props.activeBox === id && (
        <LongPress
          bubble={pressed}
          isUser={isUser}
          onDone={() => setActiveBox?.(NO_MENU)}
          {...actions}
        />
      )}
      {sheet && <FeedbackModal feedbackObj={props.feedbackObj} {...sheet} />}
    </View>
  );
});

/**
 * `userSelect: 'none'` keeps a long press from selecting text while it opens the menu.
 * `flexShrink` lets a long text wrap within the row, beside the retry button if there is one.
 */
const styles = StyleSheet.create({
  item: itemMargins,
  portrait: {
    alignSelf: 'center',
    marginTop: size(8),
    marginBottom: size(16),
    padding: size(4),
    borderRadius: size(52),
    borderWidth: 1,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  mine: { justifyContent: 'flex-end' },
  bubble: { ...bubbleShape, flexShrink: 1, userSelect: 'none', cursor: 'auto', outlineWidth: 0 },
  wide: { flexGrow: 1 },
});
