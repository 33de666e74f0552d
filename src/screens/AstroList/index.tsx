/*
 * Offers the chart types a reading can go by, one group for a single person and one for two, and
 * hands the confirmed type back to the opener. Route params decide which cards are locked and
 * whether the single group is drawn, while the loaded lists supply the cards. A press only marks a
 * card by its englishName; confirm looks that name up in the lists, calls onSelect and goes back.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { type AstroBrief, getAstriList } from '#/api/charts';
import type { ArchiveProfile } from '#/api/profiles';
import { useWording } from '#/features/settings/useWording';
import { NavigationService } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen } from '#/ui/Screen';
import { SectionTitle } from '#/ui/SectionTitle';
import { ErrorState, Loading } from '#/ui/states';
import { BriefCard } from './BriefCard';

interface Params {
  /** Whom the reading is about: one or two. */
  astrolabeUserList?: ArchiveProfile[];
  masterType?: number;
  onSelect?: (brief: AstroBrief) => void;
  /** The type in use. */
  useAstro?: Partial<AstroBrief>;
}

/** Reads natal charts only, and shows the others as locked. */
const SCHOLAR = 5;
/** Reads all of them. */
const MASTER = 27;

/** The type of chart that a reading goes by. */
export default function AstroList() {
  const { params = {} } = useRoute<RouteProp<{ AstroList?: Params }>>();
  const { astrolabeUserList: people = [], masterType, onSelect, useAstro } = params;
  const { comment } = useWording();
  const { content: briefs, hasFailed, load } = useLoaded(getAstriList);
  // Both lists are empty until the briefs are loaded, so confirm can search them at any time.
  const single = briefs?.single ?? [];
  const composite = briefs?.composite ?? [];
  // Starts at the type in use, so confirming without a press hands that one back if the lists hold
  // it.
  const [selected, setSelected] = useState(useAstro?.englishName);
  const isDone = useRef(false);

  // With any other masterType, or none at all, neither comparison holds and each card is locked.
  const isLocked = ({ englishName }: AstroBrief) =>
    masterType !== MASTER && !(masterType === SCHOLAR && englishName === 'natal');

  function choose(brief: AstroBrief, isForTwo: boolean) {
    if (masterType === SCHOLAR)
      return showToast('星座学者仅支持本命盘解读\n其他盘解读请咨询星座大师');
    // Only a list of exactly one person is held back here; an empty one passes.
    if (masterType === MASTER && people.length === 1 && isForTwo)
      return showToast(`${comment.compatibility}需要选择两个档案～`);
    setSelected(brief.englishName);
  }

  function confirm() {
    if (!selected) return showToast(`请选择一个${comment.astrology}类型`);
    // The name may have come with the route and be absent from the lists, or the lists may not be
    // loaded yet. Both cases end in the toast below.
    const brief = [...single, ...composite].find(({ englishName }) => englishName === selected);
    if (!brief) return showToast(`未找到选中的${comment.astrology}`);
    // The page takes a moment to leave, and a second press would hand the choice over again.
    if (isDone.current) return;
    // A ref changes at once, while a state would keep its old value until the next drawing.
    isDone.current = true;
    onSelect?.(brief);
    NavigationService.goBack();
  }

  const cards = (briefs: AstroBrief[], isForTwo: boolean) =>
    briefs.map((brief) => (
      <BriefCard
        key={brief.englishName}
        brief={brief}
        selected={brief.englishName === selected}
        locked={isLocked(brief)}
        onPress={() => choose(brief, isForTwo)}
      />
    ));

  return (
    <Screen scroll bottom={<Button title="确定" onPress={confirm} />}>
      {briefs === undefined && (hasFailed ? <ErrorState onRetry={load} /> : <Loading />)}
      {briefs !== undefined && (
        <>
          {people.length !== 2 && (
            <>
              <SectionTitle title="个人盘" />
              {cards(single, false)}
            </>
          )}
          <SectionTitle title={comment.compatibility} />
          {cards(composite, true)}
        </>
      )}
    </Screen>
  );
}
