/*
 * Two ready rows of three icons with captions each, which `masterLooks` places in the head of the
 * sheet for certain masters.
 */
import ChartLine from 'lucide-react-native/icons/chart-line';
import Compass from 'lucide-react-native/icons/compass';
import Layers from 'lucide-react-native/icons/layers';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Scale from 'lucide-react-native/icons/scale';
import { EquityRow } from '../sheetParts/EquityRow';

export const Suhe = () => (
  <EquityRow
    items={[
      [ChartLine, '运势精准预测'],
      [Compass, '整体解读'],
      [Scale, '客观分析'],
    ]}
  />
);

export const MoYunSou = () => (
  <EquityRow
    items={[
      [ChartLine, '运势精准预测'],
      [Layers, '多维度分析'],
      [Lightbulb, '量身定制建议'],
    ]}
  />
);
