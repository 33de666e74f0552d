/*
 * Shows the rows of an application in a sheet that is visible while `useDetails` holds details.
 * Its `zIndex` of 103 puts it one above the account sheet's 102.
 */
import { registrationImInfoDetail } from '#/api/customerService';
import { FUNCTION_KEY_SHOW_MODAL_JOIN_INFO } from '#/navigation/functionUtils';
import { CopyableRows, DetailSheet } from './DetailSheet';
import { useDetails } from './useDetails';

/** Somebody's application to become a counsellor. */
export function JoinInfoModal() {
  const { details, handleClose } = useDetails(
    FUNCTION_KEY_SHOW_MODAL_JOIN_INFO,
    registrationImInfoDetail,
  );
  return (
    <DetailSheet visible={Boolean(details)} onClose={handleClose} title="入驻信息" zIndex={103}>
      <CopyableRows rows={details?.userInfoList} />
    </DetailSheet>
  );
}
