import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import { Screen } from '#/ui/Screen';
import { TabItem, Tabs } from '#/ui/Tabs';
import { PostTab } from './PostTab';

type ListProps = ComponentProps<typeof PostTab>;

interface Props extends Omit<ListProps, 'tab' | 'params' | 'isReady'> {
  /** `value` is the list's key. */
  tabs: { value: string; title: string; params: ListProps['params'] }[];
  renderBar(open: string, onPress: (value: string) => void): ReactNode;
}

/** Lets the page begin to slide in before it has cards to draw. */
const HEAD_START = 100;

/** A page of lists under a bar. Each loads at its first visit, and is then kept. */
export function PostTabs({ tabs, renderBar, ...common }: Props) {
  const [open, setOpen] = useState(tabs[0]!.value);
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsShown(true), HEAD_START);
    return () => clearTimeout(timer);
  }, []);

  if (!isShown) return <Screen mode="day" />;
  return (
    <Screen mode="day">
      {renderBar(open, setOpen)}
      <Tabs tabIndex={tabs.findIndex(({ value }) => value === open)}>
        {tabs.map(({ value, params }) => (
          <TabItem
            key={value}
            component={PostTab}
            options={{ ...common, tab: value, params, isReady: true }}
          />
        ))}
      </Tabs>
    </Screen>
  );
}
