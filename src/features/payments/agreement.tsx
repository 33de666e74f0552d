import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useConfigSettings } from '#/features/settings/configSettings';
import { size } from '#/platform/windowSize';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { Button } from '#/ui/Button';
import { LuMiModal } from '#/ui/LuMiModal';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day } from '#/ui/tokens';
import { openAgreementPage } from './agreementPage';

export interface AgreementItem {
  id: string;
  /** Without it the title cannot be opened. */
  url?: string;
  title: string;
}

/** Some stores want the agreement read before anybody pays; elsewhere it counts as agreed. */
function useAgreedFromStart() {
  const { hideTarotAndAstroOnline, hideForIosIAP } = useConfigSettings();
  const brand = getDeviceBrand();
  const mustRead =
    (brand === 'huawei' && hideTarotAndAstroOnline) || (brand === 'iphone' && !hideForIosIAP);
  return !mustRead;
}

/** Whether the user of one screen has agreed, and what waits until they do. */
export function useAgreementModal(initialList: AgreementItem[] = []) {
  const isAgreedFromStart = useAgreedFromStart();
  /** Until the user says something, the settings decide: they may come later than the sheet. */
  const [choice, setIsAgreed] = useState<boolean>();
  const isAgreed = choice ?? isAgreedFromStart;
  const [showAgreementPopup, setShowAgreementPopup] = useState(false);
  const [agreementList, setAgreementList] = useState(initialList);
  const [waiting] = useState<{ action?: () => void }>({});

  const openModal = () => setShowAgreementPopup(true);
  const closeModal = () => setShowAgreementPopup(false);

  return {
    showAgreementPopup,
    isAgreed,
    setIsAgreed,
    openModal,
    closeModal,
    onAgree() {
      setIsAgreed(true);
      closeModal();
      const { action } = waiting;
      waiting.action = undefined;
      action?.();
    },
    disagree() {
      setIsAgreed(false);
      closeModal();
    },
    /** Runs the action now, or once the user agrees; of several only the last one waits. */
    ensureAgreed(action: () => void) {
      if (isAgreed) return action();
      waiting.action = action;
      openModal();
    },
    agreementList,
    setAgreementList,
  };
}

interface Props {
  visible: boolean;
  onClose: () => void;
  onAgree: () => void;
  agreementList?: AgreementItem[];
  /** The back key is for the sheet beneath, which then closes both. */
  passesBackKey?: boolean;
  /** Shows an agreement in the caller's own way, above its sheet for example. */
  goWeb?: (page: { uri: string; title: string }) => void;
}

const openPage = ({ uri, title }: { uri: string; title: string }) =>
  openAgreementPage({ url: uri, title });

/** Only its buttons close it: paying goes on from here, or not at all. */
export const AgreementModal = ({
  visible,
  onClose,
  onAgree,
  agreementList = [],
  passesBackKey,
  goWeb = openPage,
}: Props) => (
  <LuMiModal
    visible={visible}
    passesBackKey={passesBackKey}
    animationIn="zoomIn"
    animationOut="zoomOut"
  >
    <Theme mode="day">
      <View style={styles.card}>
        <Text size={18} bold center style={styles.text}>
          请详读并同意
          {agreementList.map(({ id, url, title }) => (
            <Text
              key={id}
              tone="action"
              role="link"
              onPress={() => url && goWeb({ uri: url, title })}
            >
              {`《${title}》`}
            </Text>
          ))}
        </Text>
        <View style={styles.buttons}>
          <Button title="取消" look="outline" onPress={onClose} style={styles.button} />
          <Button
            title="同意并继续"
            onPress={() => {
              onAgree();
              onClose();
            }}
            style={styles.button}
          />
        </View>
      </View>
    </Theme>
  </LuMiModal>
);

const styles = StyleSheet.create({
  card: {
    width: size(320),
    minHeight: size(158),
    paddingVertical: size(32),
    paddingHorizontal: size(20),
    alignItems: 'center',
    borderRadius: size(16),
    backgroundColor: day.card,
  },
  text: { width: size(280), lineHeight: size(26) },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: size(280),
    marginTop: size(32),
  },
  button: { width: size(136), paddingHorizontal: 0 },
});
