/*
 * Connects the shared complaint form to complaints about a community post or comment. The form
 * loads its words through an adapter, and the ids from the route are added to whatever it sends. A
 * change of either id remounts the form.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { Id } from '#/api/calls';
import { communityComplaintTags, complainAboutPost } from '#/api/complaints';
import { ComplaintForm } from '#/features/account/ComplaintForm';

type Params = { ComplaintCommunity: { postId?: Id; commentId?: Id } | undefined };

/** Under the name that they have in complaints about counsellors. */
async function loadWords() {
  // A failed reply passes through unchanged. The optional access lets a successful reply without
  // content through as undefined `tages`.
  const reply = await communityComplaintTags();
  return reply.success ? { ...reply, content: { tages: reply.content?.tags } } : reply;
}

export default function ComplaintCommunity() {
  const { postId, commentId } = useRoute<RouteProp<Params>>().params ?? {};
  return (
    <ComplaintForm
      key={`${postId} ${commentId}`}
      load={loadWords}
      send={(complaint) => complainAboutPost({ ...complaint, postId, commentId })}
      thanks="提交成功，给您带来的困扰深感抱歉，感谢您的反馈，核实后我们会严肃处理"
    />
  );
}
