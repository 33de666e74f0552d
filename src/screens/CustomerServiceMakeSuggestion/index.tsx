/*
 * Collects a suggestion with optional screenshots and contact details, and submits them together.
 * Pictures stay local paths until the submission, which uploads them one by one and passes their
 * addresses to the form hook. That hook holds the text and contact details and decides whether
 * submitting is allowed. A successful submission replaces the form with a thank-you page.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { UploadManager } from '#/api/uploadManager';
import { FileBizType } from '#/api/uploads';
import { ContactForm, FormSection, Thanks } from '#/features/help/formParts';
import { Permission } from '#/features/permissions/permission';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { getMessage } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { rememberUser } from '#/session/user';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Input } from '#/ui/Input';
import { MOST_PICTURES, PictureGrid } from '#/ui/PictureGrid';
import { Screen } from '#/ui/Screen';
import { useSubmitData } from './useSubmitData';

/** Undefined when there is none, of which the user knows. */
async function pickScreenshot() {
  try {
    // A truthy answer ends the attempt before the picker opens.
    if (await Permission.requestPhotoPermissionStateSync()) return undefined;
    return await ImageUtils.chooseImgFromPick();
  } catch (error) {
    // Only an error whose message contains "permission" brings up the alert; others, such as a
    // closed picker, end quietly.
    if (getMessage(error).includes('permission')) Permission.showCustomPermissionAlert('photo');
    return undefined;
  }
}

export default function CustomerServiceMakeSuggestion() {
  const form = useSubmitData();
  // Removal goes by place and not by path, so a picture chosen twice loses only the pressed copy.
  const [paths, setPaths] = useState<string[]>([]);
  const [isSent, setIsSent] = useState(false);

  const add = useDebounced(async () => {
    const path = await pickScreenshot();
    // Adds to the newest list, as it may have changed while the picker was open. The cut keeps the
    // earliest pictures when there are too many.
    if (path) setPaths((before) => [...before, path].slice(0, MOST_PICTURES));
  }, 300);

  async function handleSubmit() {
    // Taken before the first upload, so that a change of account during the waits is noticed.
    const isSameUser = rememberUser();
    showLoading();
    try {
      const picList: string[] = [];
      // One after another, so the addresses keep the order of the pictures and the user can be
      // checked between uploads. Without pictures the loop is skipped and an empty list is
      // submitted.
      for (const path of paths) {
        picList.push((await UploadManager.uploadSingle(path, FileBizType.COMMUNITY)).url);
        // Stops without a message or a submission. The `finally` below still runs and hides the
        // loading overlay.
        if (!isSameUser()) return;
      }
      // A false result keeps the form open with everything filled in.
      setIsSent(await form.submit(picList));
    } catch {
      // One failed upload ends the whole submission; the next try uploads all the pictures again,
      // since their addresses are not kept.
      showToast('提交失败，请稍后再试');
    } finally {
      hideLoading();
    }
  }

  // Comes after all the hooks, so that they run in the same order on both pages.
  if (isSent) {
    return (
      <Screen title="提个建议">
        <Thanks
          title="提交成功"
          text="感谢你对澄观璐迷的关注与支持，我们会认真处理你的建议，尽快修复和完善相关功能"
        />
      </Screen>
    );
  }
  return (
    <Screen
      title="提个建议"
      scroll
      bottom={<Button title="提交" disabled={form.submitDisabled} onPress={handleSubmit} />}
    >
      <FormSection title="您的建议">
        <Input
          multiline
          maxLength={140}
          placeholder="聊聊您对璐米有什么建议或意见~请详细描述，或其他产品使用问题（如卡顿、白屏、闪退等）"
          value={form.content}
          onChangeText={form.setSuggestion}
          style={styles.sixLines}
        />
      </FormSection>
      <FormSection title="相关截图" note="(选填，最多上传 6 张)">
        <PictureGrid
          pictures={paths}
          onAdd={add}
          onRemove={(place) => setPaths((all) => all.filter((_, each) => each !== place))}
        />
      </FormSection>
      <ContactForm
        value={form.contactInfo}
        onChange={form.setContactInfo}
        note="为表达对优质建议的感谢，璐米会给予优质建议反馈和大礼包激励，请留下您的联系方式，以便联系到您～"
      />
    </Screen>
  );
}

/**
 * Six lines of 24 each, so the field starts at 144 before scaling and can still grow.
 */
const styles = StyleSheet.create({ sixLines: { minHeight: size(6 * 24) } });
