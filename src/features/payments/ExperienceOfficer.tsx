/*
 * Shows the service assistant and a QR code in a sheet, with a control below that saves the code
 * to the album. The caller decides when the sheet is visible.
 */
import Download from 'lucide-react-native/icons/download';
import { ScrollView, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import { Assistant, QrCode, saveQrCode } from './assistant';
import { HighSheet } from './HighSheet';

interface Props {
  showPopup: boolean;
  /**
   * Must lead the caller to set `showPopup` to false, since nothing here keeps a state that could
   * hide the sheet.
   */
  onClose: () => void;
  /** In place of the line under the assistant's name. */
  title?: string;
}

/** Brings people with a question about a payment or a product to the service assistant. */
export function ExperienceOfficer({ showPopup, onClose, title }: Props) {
  const theme = useTheme();
  return (
    <HighSheet share={0.7} visible={showPopup} onClose={onClose}>
      <ScrollView contentContainerStyle={styles.content}>
        <Assistant title={title} />
        <QrCode />
        <Touch onPress={saveQrCode} style={styles.save}>
          <View style={styles.line}>
            <Download size={size(18)} color={theme.actionText} strokeWidth={1.8} />
            <Text size={16} bold tone="action">
              保存二维码到相册
            </Text>
          </View>
          <Text size={12} tone="second">
            使用微信打开图片扫码添加～
          </Text>
        </Touch>
      </ScrollView>
    </HighSheet>
  );
}

/**
 * `flexGrow` lets short content fill the sheet, which gives `space-evenly` room to spread it,
 * while taller content can still grow beyond the sheet and scroll.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: size(16),
    paddingBottom: size(16),
  },
  save: { minHeight: touch, paddingHorizontal: size(24), alignItems: 'center', gap: size(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
});
