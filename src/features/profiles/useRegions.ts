import { useEffect, useState } from 'react';
import { type Region, regionCityApi } from '#/api/profiles';
import { useLatestCall } from '#/ui/hooks/useLatestCall';

interface Level {
  options: Region[];
  selected?: Region;
}

/** Walks down the regions: each choice loads what lies inside it, the last one ends the way. */
export function useRegions(visible: boolean, onFinish: (path: Region[]) => void) {
  const [levels, setLevels] = useState<Level[]>([]);
  const [active, setActive] = useState(0);
  const [loading, setLoading] = useState(false);
  const [error, setError] = useState('');
  /** What an earlier opening asked for changes nothing any more. */
  const opening = useLatestCall();

  async function load(above: Level[], id: Region['id'] | undefined, failure: string) {
    const isSameOpening = opening.watch();
    setLoading(true);
    setError('');
    // A request that got no answer has told the person so.
    const reply = await regionCityApi(id === undefined ? {} : { id }).catch(() => undefined);
    if (!isSameOpening()) return;
    setLoading(false);
    const options = reply?.content;
    if (!Array.isArray(options)) return setError(failure);
    setLevels([...above, { options }]);
    setActive(above.length);
  }

  useEffect(() => {
    if (!visible) return;
    setActive(0);
    load([], undefined, '加载省份数据失败');
    return opening.drop;
  }, [visible]);

  function choose(option: Region) {
    if (loading) return;
    setError('');
    // The deeper levels lie inside the earlier choice, also when those of this one never come.
    const above = levels
      .slice(0, active + 1)
      .map((level, at) => (at === active ? { ...level, selected: option } : level));
    setLevels(above);
    if (option.hasNext) load(above, option.id, '加载城市数据失败');
    else onFinish(above.flatMap(({ selected }) => selected ?? []));
  }

  return { levels, active, setActive, loading, error, choose };
}
