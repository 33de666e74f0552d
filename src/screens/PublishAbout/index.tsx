/*
 * Puts the post editor together: inputs, sheets and the drawing for pictures share one state and
 * change it through `updateState`. `useInitialState` supplies the editor object, which the hooks
 * for profiles and captures and the functions for releasing and leaving work on too. A release
 * ends in `onReleased`, which chooses where to go next, while the title bar and the back key both
 * call `leave`.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StatusBar, View } from 'react-native';
import type { PostTopic } from '#/api/community';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { dismissesOnTouch, reportsEveryKeyboard } from '#/platform/keyboard';
import { identityIsTeacher } from '#/session/identity';
import { DialogUtils } from '#/ui/Dialog';
import { useBackKey } from '#/ui/hooks/useBackKey';
import { useClosePage, useReplacePage } from '#/ui/hooks/useClosePage';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { createLeaving, draftKeyOf } from './draft';
import { BottomView } from './parts/BottomView';
import { HotQuestions } from './parts/HotQuestions';
import { ContentInput, TitleInput } from './parts/inputs';
import { PublishTitle } from './parts/PublishTitle';
import { TipsView } from './parts/TipsView';
import { wantedPicture } from './record';
import { actionText, createRelease, isReady, type PublishResult } from './release';
import { JoinTopicView } from './sheets/JoinTopicView';
import { VisibleRangeView } from './sheets/VisibleRangeView';
import { VoteView } from './sheets/VoteView';
import { styles } from './styles';
import { ToolShots } from './ToolShots';
import { useArchives } from './useArchives';
import { useInitialState } from './useInitialState';
import { useOverlay } from './useOverlay';
import { useScreenshotCapture } from './useScreenshotCapture';

const { TREE_HOLE, ASK } = NAVIGATION_TYPES;

/**
 * The fields are optional: without a `handle` the editor itself leads on to another page after the
 * release.
 */
interface Params {
  /** One of `NAVIGATION_TYPES`. */
  type?: number;
  /** Under this key of the command bus the opener waits for the `PublishResult`. */
  handle?: string;
  topic?: PostTopic;
}

/** Where a post is written: for the tree hole, as a question, or as a dynamic post. */
export default function PublishAbout() {
  const { params } = useRoute<RouteProp<{ PublishAbout?: Params }>>();
  // A missing, zero or unreadable type falls back to the tree hole, as `Number` gives NaN or 0 for
  // it. The string '2' becomes 2.
  const type = Number(params?.type) || TREE_HOLE;
  // The key mounts a new editor for another type. This is needed because the draft key, `release`
  // and `leave` are made once per mount and hold on to their type.
  return <PostEditor key={type} {...params} type={type} />;
}

function PostEditor({ type, handle, topic }: Params & { type: number }) {
  const insets = useInsets();
  const keyboardHeight = useKeyboardHeight();
  const navigation = useNavigation();
  const replacePage = useReplacePage();
  const closePage = useClosePage();
  const [isInTitle, setTitleInput] = useState(false);
  // Computed once, since `draftKeyOf` reads the current user. After a change of user, a fresh key
  // would put this text among somebody else's drafts.
  const [draftKey] = useState(() => draftKeyOf(type));
  const editor = useInitialState(type, draftKey, topic);
  const { state, updateState } = editor;

  const selectArchive = useArchives(editor);
  // Goes to `ToolShots` as `onFail`, so a drawing that fails can end the wait for its picture.
  const giveUp = useScreenshotCapture(editor);
  const isMaking = Boolean(wantedPicture(state));
  // Sending takes precedence over picture making when both are true.
  useOverlay(state.isSending ? `${actionText(type)}中` : isMaking && '图片制作中...');

  function onReleased(result: PublishResult) {
    const { postId } = result;
    if (handle) {
      // The page closes before the opener hears of the result. The opener's function may be gone
      // by then, hence the `?.` below.
      closePage();
      // `invoke` would log who wrote in the tree hole.
      FunctionUtils.get(handle)?.(result);
    } else if (!navigation.isFocused()) {
      // Another page lies on top, so this one just goes and the user stays where they are.
      closePage();
    } else if (type === TREE_HOLE) {
      // Replaced, so that going back does not lead into the editor of a post already sent.
      replacePage('AnonymousScreen', { postId });
    } else if (identityIsTeacher()) {
      RoomUtils.backTabs({ screen: 'CommunityList', params: { squareTab: 0, postId } });
    } else {
      const params = { tab: 'community_list', squareTab: 0, postId };
      RoomUtils.backTabs({ screen: 'LiveBroadcast', params });
    }
  }
  // Created in the first render and kept, so whatever it remembers between presses survives later
  // renders. It also keeps that render's `onReleased`, which therefore sees the first `handle` and
  // `type` and must not depend on later state.
  const [release] = useState(() => createRelease(editor, { type, draftKey, onReleased }));
  // Kept for the same reason, and because `closeDialog` below is given the very `question` object
  // that `leave` shows. State is read through `latest()`, so the answers save what is written by
  // then.
  const [{ question, leave }] = useState(() =>
    createLeaving(editor, { type, draftKey, closePage }),
  );
  useBackKey(leave);
  // Without the editor there is nothing left to ask.
  useEffect(() => () => DialogUtils.closeDialog(question), [state.isClose]);

  const showKeyboard = keyboardHeight > 0;
  // Asks for an empty title in focus, so picking a question fills the title and thereby removes
  // the list. Where the platform does not report every keyboard, a height of 0 proves nothing, and
  // focus alone has to do.
  const suggestsQuestions =
    type === ASK && isInTitle && !state.textTitle && (showKeyboard || !reportsEveryKeyboard);

  // The order is also the stacking: `ToolShots` comes first so that the page covers it, and the
  // sheets come last to lie above the page. Their flags may be missing from the state, hence the
  // `Boolean` around them.
  return (
    <View style={styles.frame}>
      <ToolShots state={state} updateState={updateState} onFail={giveUp} />
      <View
        style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}
        {...(showKeyboard && dismissesOnTouch)}
      >
        <StatusBar barStyle="dark-content" />
        <PublishTitle
          title={state.title ?? ''}
          text={actionText(type)}
          active={isReady(state, type)}
          onPress={release}
          backPress={leave}
        />
        <ScrollView
          scrollEnabled={!showKeyboard}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.column}
        >
          {state.newTips ? (
            <Text size={12} tone="second" style={styles.hint}>
              {state.newTips}
            </Text>
          ) : null}
          <View style={styles.card}>
            <TitleInput state={state} updateState={updateState} setTitleInput={setTitleInput} />
            <View style={styles.divider} />
            <ContentInput state={state} updateState={updateState} showKeyboard={showKeyboard} />
            {type !== TREE_HOLE && <TipsView state={state} updateState={updateState} />}
          </View>
          <BottomView
            editor={editor}
            type={type}
            keyboardHeight={keyboardHeight}
            selectArchive={selectArchive}
          />
        </ScrollView>
      </View>
      {suggestsQuestions && (
        <HotQuestions
          tool={state.toolData.selectTool}
          keyboardHeight={keyboardHeight}
          onSelect={(textTitle) => updateState({ textTitle })}
        />
      )}
      <VoteView
        visible={Boolean(state.voteVisible)}
        voteData={state.voteData}
        createVote={(voteData) => updateState({ voteData })}
        onPress={() => updateState({ voteVisible: false })}
      />
      <JoinTopicView
        visible={Boolean(state.topicVisible)}
        onSelectTopic={(picked) => updateState({ topic: picked })}
        onPress={() => updateState({ topicVisible: false })}
      />
      <VisibleRangeView
        visible={Boolean(state.rangeVisible)}
        visibility={state.visibility}
        selectedVisibility={state.selectedVisibility}
        onRangeSelect={({ visibilityId }) =>
          updateState({ selectedVisibility: visibilityId, rangeVisible: false })
        }
        onPress={() => updateState({ rangeVisible: false })}
      />
    </View>
  );
}
