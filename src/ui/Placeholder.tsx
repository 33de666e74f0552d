import { Text, View } from 'react-native';
import { type RouteName, roomRoutes, routes } from '#/navigation/routes';

/** Stands where a page will be, under the page's own name and title. */
export function placeholder(name: RouteName) {
  const { title } = [...routes, ...roomRoutes].find((route) => route.name === name) ?? {};
  return function Placeholder() {
    return (
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
        <Text>{title || name}</Text>
      </View>
    );
  };
}
