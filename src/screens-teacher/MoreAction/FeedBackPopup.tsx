/*
 * Collects a reason, a detail and pictures, and sends them as a report or as a block. `popupType`
 * picks both the wording and the way of sending. On confirming, the pictures are uploaded first,
 * and their addresses then go to `feedbackSubmit` or `laheiSubmit`. The parent owns the reason and
 * is asked for it through `onPickReason`; the detail and the pictures are held here. After each
 * wait the check from `rememberUser` has to hold, or the rest is dropped.
 */
import { type ReactNode, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { UploadManager } from '#/api/uploadManager';
import { submitFeedback } from '#/api/userActions';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { FUNCTION_KEY_REALBLACK, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { rememberUser } from '#/session/user';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { DeleteConfirmDialog } from '#/ui/DeleteConfirmDialog';
import { Glyph } from '#/ui/Glyph';
import { Input } from '#/ui/Input';
import { MOST_PICTURES, PictureGrid } from '#/ui/PictureGrid';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { FEEDBACK, forms, needsDetail, type PopupType } from './forms';

interface Props {
  popupType: PopupType;
  visible: boolean;
  userId: Id;
  /** Empty for none. */
  reason: string;
  /**
   * Only asks for a choice; the result comes back as a new `reason`.
   */
  onPickReason: () => void;
  onClose: () => void;
}

/** The server files the pictures of both forms with those of the community. */
const FILE_TYPE = 8;

/** The addresses of the pictures; nothing, after saying so, when one did not get there. */
async function upload(paths: string[]) {
  showLoading('上传中');
  try {
    return (await UploadManager.upload(paths, FILE_TYPE)).map(({ url }) => url);
  } catch {
    // No return follows, so the caller gets undefined. An empty list of addresses is truthy and
    // does not look like a failure.
    showToast('上传失败，请重试');
  } finally {
    // Runs after success and failure alike, so the loading sign cannot stay behind.
    hideLoading();
  }
}

/** Reports or blocks somebody, with a reason. What is entered stays while the sheet is closed. */
export function FeedBackPopup({
  popupType,
  visible,
  userId,
  reason,
  onPickReason,
  onClose,
}: Props) {
  const form = forms[popupType];
  const [reasonDetail, setReasonDetail] = useState('');
  const [paths, setPaths] = useState<string[]>([]);
  // The position of the picture whose removal is being asked about. 0 is a valid position, so it
  // has to be compared with undefined and not tested for truth.
  const [toDelete, setToDelete] = useState<number>();
  // A reason that needs a detail is complete once the detail is entered; for others the picked
  // reason is enough. Pictures are optional and do not count.
  const isComplete = needsDetail(reason) ? reasonDetail !== '' : reason !== '';

  // The updater adds to the list as it is when the album closes, not as it was when it opened.
  // `slice` drops a picture beyond the limit.
  const addPicture = () =>
    ImageUtils.chooseImgFromPick().then(
      (path) => setPaths((all) => [...all, path].slice(0, MOST_PICTURES)),
      // The album was closed.
      () => {},
    );
  const keepPicture = () => setToDelete(undefined);
  // Removes by position, because the same path may be in the list twice and a comparison of paths
  // would remove both.
  function deletePicture() {
    setPaths(paths.filter((_, position) => position !== toDelete));
    setToDelete(undefined);
  }

  // The sheet closes only after a successful reply. On a failure it stays open with all that was
  // entered, ready for another try.
  async function feedbackSubmit(feedbackImages: string[]) {
    const isSameUser = rememberUser();
    const reply = await submitFeedback({
      feedbackedUserId: userId,
      feedbackType: reason,
      feedbackDetail: reasonDetail,
      feedbackImages,
    }).catch(() => undefined); // The client has told the user.
    // Without a reply there is nothing to add to what the user was told. After a change of user,
    // neither the sheet nor a toast may react to the old request.
    if (!reply || !isSameUser()) return;
    if (reply.success) onClose();
    // `||` rather than `??`, so that an empty message falls back to the general text as well.
    showToast(reply.success ? '反馈成功' : reply.errorMsg || '反馈失败');
  }
  // Closes the sheet first and hands the entries over. Unlike the report, it waits for no reply
  // and shows no toast of its own.
  function laheiSubmit(blockImages: string[]) {
    onClose();
    FunctionUtils.invoke(FUNCTION_KEY_REALBLACK, {
      blockedUserId: userId,
      reason,
      reasonDetail,
      blockImages,
    });
  }
  // The upload comes first because both ways of sending need the addresses and not the local
  // paths. If it fails, nothing is sent and the sheet stays open.
  async function handleSubmit() {
    const isSameUser = rememberUser();
    const urls = await upload(paths);
    if (!urls || !isSameUser()) return;
    if (popupType === FEEDBACK) await feedbackSubmit(urls);
    else laheiSubmit(urls);
  }

  // While the question about a picture is open, closing the frame only answers it with "keep"; the
  // next close reaches the parent. The dialog comes last within the frame, so it lies above the
  // panel.
  return (
    <SheetFrame
      visible={visible}
      onClose={toDelete === undefined ? onClose : keepPicture}
      ignoresTaps
    >
      <KeyboardAvoidingView behavior="padding">
        <SheetPanel
          title={form.header}
          onClose={onClose}
          bottom={<Button title="确定" disabled={!isComplete} onPress={handleSubmit} />}
        >
          <Field title={form.reasonTitle} demand="必选">
            <Touch onPress={onPickReason} style={styles.reason}>
              <Text
                size={16}
                tone={reason ? 'text' : 'third'}
                numberOfLines={1}
                style={styles.fill}
              >
                {reason || form.reasonPlaceholder}
              </Text>
              <Glyph name="forward" size={16} color={day.third} />
            </Touch>
          </Field>
          {needsDetail(reason) && (
            <Field title="具体说明" demand="必填">
              <Input
                multiline
                maxLength={50}
                placeholder={form.detailPlaceholder}
                value={reasonDetail}
                onChangeText={setReasonDetail}
              />
            </Field>
          )}
          <Field title="相关截图" note="(选填，最多上传 6 张)">
            <PictureGrid side={79} pictures={paths} onAdd={addPicture} onRemove={setToDelete} />
          </Field>
        </SheetPanel>
      </KeyboardAvoidingView>
      {toDelete !== undefined && (
        <DeleteConfirmDialog
          text="确认删除图片吗？"
          onCancel={keepPicture}
          onConfirm={deletePicture}
        />
      )}
    </SheetFrame>
  );
}

interface FieldProps {
  title: string;
  demand?: string;
  note?: string;
  children: ReactNode;
}

/**
 * `demand` marks a field that has to be filled in, with a border in the danger colour; `note` is a
 * quiet remark. Either is left out when not given.
 */
const Field = ({ title, demand, note, children }: FieldProps) => (
  <View style={styles.field}>
    <View style={styles.heading}>
      <Text bold>{title}</Text>
      {demand && (
        <Text size={10} tone="danger" style={styles.demand}>
          {demand}
        </Text>
      )}
      {note && (
        <Text size={12} tone="third">
          {note}
        </Text>
      )}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  field: { gap: size(8), marginBottom: size(16) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  demand: {
    paddingHorizontal: size(4),
    borderWidth: 1,
    borderRadius: size(4),
    borderColor: day.danger,
  },
  reason: {
    height: size(48),
    paddingHorizontal: size(15),
    borderRadius: size(14),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: day.field,
  },
});
