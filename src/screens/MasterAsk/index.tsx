/*
 * Lets the user write a question to one counsellor and takes it on to the order. The outer
 * component reads the route's parameters and keys the inner one by counsellor; useAsking holds the
 * card, the tools and the draft, and useSubmitQuestion receives the finished question. Submitting
 * first makes sure that a price is known.
 */
import { useRoute } from '@react-navigation/native';
import { CombinArchivePopup } from '#/features/profiles/CombinArchivePopup';
import { AskForm, SubmitButton } from '#/features/questions/asking/AskForm';
import { useSubmitQuestion } from '#/features/questions/asking/useSubmitQuestion';
import { roomManager } from '#/features/room/roomManager';
import { navigate } from '#/navigation/service';
import { Screen } from '#/ui/Screen';
import { CounsellorCard } from './CounsellorCard';
import { type AskParams, useAsking } from './useAsking';

/** A question to one chosen counsellor. */
export default function MasterAskScreen() {
  const params: AskParams = useRoute().params ?? {};
  // Opened again for somebody else, the page keeps nothing of the counsellor before.
  return <Asking key={params.yxUserId || params.masterId} params={params} />;
}

function Asking({ params }: { params: AskParams }) {
  const asking = useAsking(params);
  const { counselorId, card, tools, selectedTool, selectTool, question, setQuestion } = asking;
  // Both values are undefined until the counsellor and the card have come. A null price is passed
  // on as undefined too.
  const { promptRef, handleSubmit } = useSubmitQuestion('ConfirmOrder', {
    masterId: counselorId,
    price: card?.price ?? undefined,
  });

  function handleHeaderLeftIcon() {
    // The status on the card decides where the press leads, so before the card has come the
    // portrait does nothing.
    if (!counselorId || !card) return;
    // Any status but 0 leads to the live room, 0 to the counsellor's own page.
    if (card.status) void roomManager.gotoLiveByUserId(counselorId);
    else navigate('TalentIndex', { masterUserId: counselorId });
  }

  async function submit() {
    const toolsObj = tools.find(({ id }) => id === selectedTool);
    // hasPrice answers at once if the card has a numeric price and otherwise asks for the card
    // again. When it gives false, the question is not submitted and stays in the form.
    if (await asking.hasPrice()) await handleSubmit({ type: selectedTool, question, toolsObj });
  }
  // A question of nothing but spaces does not count. selectedTool is -1 until the tools have come,
  // so the button cannot be ready before that.
  const isReady = question.trim() !== '' && selectedTool >= 0;
  return (
    <Screen title="向咨询师提问" bottom={<SubmitButton isReady={isReady} onPress={submit} />}>
      <AskForm
        head={<CounsellorCard card={card} onAvatar={handleHeaderLeftIcon} />}
        focusScroll={200}
        tools={tools.map((tool) => ({ ...tool, icon: `${tool.icon}?v=1` }))}
        onRetryTools={asking.retry}
        tool={selectedTool}
        selectTool={selectTool}
        chooseEvent="1v1_QA_tool_choose"
        question={question}
        setQuestion={setQuestion}
      />
      <CombinArchivePopup ref={promptRef} />
    </Screen>
  );
}
