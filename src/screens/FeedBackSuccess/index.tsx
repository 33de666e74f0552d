/*
 * Shows a fixed page of thanks under the help and feedback title.
 */
import { Thanks } from '#/features/help/formParts';
import { Screen } from '#/ui/Screen';

export default function FeedBackSuccess() {
  return (
    <Screen title="帮助与反馈">
      <Thanks
        title="反馈成功"
        text="感谢你对澄观璐米的关注与支持，我们会认真处理你的反馈，尽快修复和完善相关功能"
      />
    </Screen>
  );
}
