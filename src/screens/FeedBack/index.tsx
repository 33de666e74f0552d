/*
 * Takes a description, screenshots and a contact, and sends them as feedback. Text is held here as
 * typed and trimmed for sending, while useScreenshots looks after the pictures and their uploads.
 * Removing a picture goes through a dialog first. Success replaces the form with a thank-you page;
 * after a failure everything stays filled in for another try.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { submitFeedback } from '#/api/help';
import { ContactForm, FormSection } from '#/features/help/formParts';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { DeleteConfirmDialog } from '#/ui/DeleteConfirmDialog';
import { useReplacePage } from '#/ui/hooks/useClosePage';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Input } from '#/ui/Input';
import { OnPage } from '#/ui/PageLayer';
import { PictureGrid } from '#/ui/PictureGrid';
import { Screen } from '#/ui/Screen';
import { space } from '#/ui/tokens';
import { useScreenshots } from './useScreenshots';

export default function FeedBack() {
  const replacePage = useReplacePage();
  const [description, setDescription] = useState('');
  const [contact, setContact] = useState('');
  const { pictureList, uploading, handleImagePick, remove } = useScreenshots();
  // The picture waiting for a yes or no. As 0 is a picture too, undefined alone means that nothing
  // is being asked, and the dialog is tested against that.
  const [deleting, setDeleting] = useState<number>();
  const page = useRef<ScrollView>(null);
  // Brings the contact field at the end of the form into view, 300 ms after it gets the focus.
  const showContact = useDebounced(() => page.current?.scrollToEnd(), 300);
  // The button, the counter and the request share this trimmed text, so a description of spaces
  // alone cannot be sent.
  const content = description.trim();

  async function submit() {
    // Of a lost request the client has told the user.
    const reply = await submitFeedback({ content, contactInfo: contact.trim(), pictureList }).catch(
      () => undefined,
    );
    // The ref is null once the form is gone. Without this check a late reply would replace
    // whatever page the user has moved on to.
    if (!reply || !page.current) return;
    // The server answered but refused, which the catch above does not cover, so the user is told
    // here.
    if (!reply.success) return showToast('提交失败，请重试');
    replacePage('FeedBackSuccess');
  }

  return (
    <Screen
      title="帮助与反馈"
      bottom={
        <Button title="提交反馈" disabled={!content} loading={uploading > 0} onPress={submit} />
      }
    >
      <ScrollView
        ref={page}
        bounces={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
      >
        <FormSection title="问题描述">
          <Input
            multiline
            maxLength={140}
            count={content.length}
            placeholder="请填写详细的问题或建议，以便我们为您提供更好的服务"
            value={description}
            onChangeText={setDescription}
          />
        </FormSection>
        <FormSection title="相关截图" note="(选填，最多上传6张)">
          <PictureGrid
            pictures={pictureList}
            uploading={uploading}
            onAdd={handleImagePick}
            onRemove={setDeleting}
          />
        </FormSection>
        <ContactForm
          value={contact}
          onChange={setContact}
          onFocus={showContact}
          note="工作人员如果无法通过手机号联系到你，可能会申请添加你为微信联系人以取得联系"
        />
      </ScrollView>
      {deleting !== undefined && (
        <OnPage>
          <DeleteConfirmDialog
            text="确认删除吗？"
            onCancel={() => setDeleting(undefined)}
            onConfirm={() => {
              // Removes first and then clears the choice, which closes the dialog; cancelling only
              // clears it.
              remove(deleting);
              setDeleting(undefined);
            }}
          />
        </OnPage>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: space.margin, paddingBottom: space.margin },
});
