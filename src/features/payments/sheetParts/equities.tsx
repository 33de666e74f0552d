/*
 * Fills `EquityRow` with fixed sets of icons and captions for two kinds of master. They differ in
 * that the one for charts takes part of a caption from the settings.
 */
import BookOpenText from 'lucide-react-native/icons/book-open-text';
import Gauge from 'lucide-react-native/icons/gauge';
import Layers from 'lucide-react-native/icons/layers';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Orbit from 'lucide-react-native/icons/orbit';
import Search from 'lucide-react-native/icons/search';
import { useWording } from '#/features/settings/useWording';
import { EquityRow } from './EquityRow';

/** For masters who read charts. */
export function AstrolabeEquity() {
  // A hook supplies the word, so the caption follows the configured wording.
  const { comment } = useWording();
  return (
    <EquityRow
      items={[
        [Orbit, `专业${comment.astrology}理论`],
        [Search, '分析问题现状'],
        [Lightbulb, '量身定制建议'],
      ]}
    />
  );
}

/** For masters of the larger spreads. */
export const HighEquity = () => (
  <EquityRow
    items={[
      [Gauge, '指数精准预测'],
      [Layers, '高阶牌阵'],
      [BookOpenText, '千字解读分析'],
    ]}
  />
);
