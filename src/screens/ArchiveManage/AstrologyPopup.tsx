import { StackActions } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { getMasterList } from '#/api/masters';
import { keepChartMode } from '#/features/profiles/chartMode';
import { useWording } from '#/features/settings/useWording';
import { rememberPage } from '#/navigation/rememberPage';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';

interface Props {
  visible?: boolean;
  onClose: () => void;
}

/** The master who reads charts of one person and of two. */
const CHART_MASTER = 27;

/** Says that the present master reads for one person only, and leads to one who reads for two. */
export function AstrologyPopup({ visible = false, onClose }: Props) {
  const { comment } = useWording();

  async function handleUpdate() {
    onClose();
    const isSamePage = rememberPage();
    const reply = await getMasterList().catch(() => undefined);
    // A failed request has told the person so; after they have left, two other pages would close.
    if (!reply || !isSamePage()) return;
    const master = reply.content?.find(({ masterType }) => masterType === CHART_MASTER);
    // This list, and the talk that opened it.
    NavigationService.dispatch(StackActions.pop(2));
    if (master?.masterId) {
      const { masterId } = master;
      keepChartMode('combin');
      NavigationService.navigate('TarotSession', { masterId, master, timestamp: Date.now() });
    } else {
      logger.info('大师masterId为空3', master?.masterId);
      showToast('操作太快了，请重试');
    }
  }

  return (
    <LuMiModal visible={visible} onClose={onClose} animationIn="zoomIn" animationOut="zoomOut">
      <TapOutside onPress={onClose} />
      <DialogBox
        description={`星座学者暂不支持解答${comment.compatibility}问题，请前往星座大师咨询`}
      >
        <Button title="我知道了" onPress={onClose} style={styles.first} />
        <Button title="咨询星座大师" look="outline" onPress={handleUpdate} />
      </DialogBox>
    </LuMiModal>
  );
}

const styles = StyleSheet.create({ first: { marginTop: size(12), marginBottom: size(4) } });
