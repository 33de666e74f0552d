import { GenderConfirm } from './GenderConfirm';
import { LovePortraitPay } from './LovePortraitPay';
import type { useSelectArchive } from './useSelectArchive';

/** The popup and the sheet of a page that sells the portrait. */
export const PurchaseRoad = ({ road }: { road: ReturnType<typeof useSelectArchive> }) => (
  <>
    <GenderConfirm
      visible={road.genderConfirmVisible}
      onClose={() => road.setGenderConfirmVisible(false)}
      onConfirm={road.onGenderConfirm}
    />
    <LovePortraitPay
      visible={road.visible}
      gender={road.gender}
      archiveData={road.archiveData}
      onClose={road.onClose}
      onSuccess={road.onSuccess}
    />
  </>
);
