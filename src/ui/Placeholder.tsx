import { type RouteName, roomRoutes, routes } from '#/navigation/routes';
import { GivenParams } from './GivenParams';
import { Screen } from './Screen';
import { Empty } from './states';

/** Stands where a page will be, under the page's own name and title. */
export function placeholder(name: RouteName) {
  const { title } = [...routes, ...roomRoutes].find((route) => route.name === name) ?? {};
  return () => (
    <Screen title={title ?? ''}>
      <Empty text={`${title || name}正在准备中`}>
        <GivenParams />
      </Empty>
    </Screen>
  );
}
