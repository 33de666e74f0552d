/*
 * Draws the bar above a question and, when given an id, a menu button that deletes the question
 * after a confirmation. Success closes the page and leads to the list of questions; failure leaves
 * the user here with a toast.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StatusBar } from 'react-native';
import type { Id } from '#/api/calls';
import { deleteQuestion } from '#/api/questions';
import { NavigationService } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { IconButton } from '#/ui/IconButton';
import { TitleBar } from '#/ui/Screen';
import { TopStatusBarPlaceholderCompat } from '#/ui/safeArea';

/** With a `questionId` it offers to delete that question. */
export function Nav({ questionId }: { questionId?: Id }) {
  const navigation = useNavigation();
  const closePage = useClosePage();

  // A request that throws and a reply without content both count as failures, but only the reply
  // can bring its own message.
  async function remove(questionId: Id) {
    const reply = await deleteQuestion({ questionId }).catch(() => undefined);
    if (!reply) return showToast('删除失败,请稍后再试');
    if (!reply.content) return showToast(reply.errorMsg || '删除失败');
    // Whoever has gone on meanwhile is not taken anywhere else.
    if (!navigation.isFocused()) return;
    // Closed first, so that the deleted question is not left beneath the list.
    closePage();
    NavigationService.navigate('QuestionHistory');
  }

  const askToDelete = (questionId: Id) =>
    DialogUtils.showDialog({
      title: '确定要删除吗？',
      alertText: '确定',
      onCancel: () => {},
      onAlert: () => remove(questionId),
    });

  // Without an id there is nothing to delete, so the bar gets no button.
  const more = questionId ? (
    <IconButton icon={Ellipsis} label="更多" onPress={() => askToDelete(questionId)} />
  ) : undefined;
  return (
    <>
      <StatusBar barStyle="dark-content" />
      <TopStatusBarPlaceholderCompat />
      <TitleBar title="提问详情" right={more} onBack={closePage} />
    </>
  );
}
