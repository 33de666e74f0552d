import { useRoute } from '@react-navigation/native';
import { maskParams } from '#/analytics/maskParams';
import { Text } from './Text';

const isListOfTexts = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((one) => typeof one === 'string');

/** What a page that is still to come was opened with, so that the way to it can be tried. */
export function GivenParams() {
  const params = useRoute().params ?? {};
  const joined = Object.entries(params).map(([name, value]) => [
    name,
    isListOfTexts(value) ? value.join('、') : value,
  ]);
  return Object.entries(maskParams(Object.fromEntries(joined))).map(([name, value]) => (
    <Text key={name} size={12} tone="third" center>
      {`${name}: ${value}`}
    </Text>
  ));
}
