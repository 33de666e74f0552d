/*
 * Compares the styles of the relation popup on a screen 430 points wide, since no real layout
 * happens in a test.
 */
import { expect, it, jest } from '@jest/globals';
import { render, screen } from '@testing-library/react-native';
import { ScrollView, StyleSheet } from 'react-native';
import { RelationPopup } from '#/features/profiles/RelationPopup';

jest.mock('#/platform/windowSize', () => {
  // The size is set before the real module loads, so a value that it reads while loading also
  // comes from this width.
  require('react-native').Dimensions.set({ window: { width: 430, height: 932, scale: 3 } });
  return jest.requireActual('#/platform/windowSize');
});
jest.mock('#/ui/pickers', () => ({ PickerSheet: require('react-native').View }));
jest.mock('#/api/profiles', () => ({
  getProfilesRelationList: async () => ({ content: { list: [{ relationId: 1, name: '自己' }] } }),
}));

// A browser rounds lengths down before it wraps a row; a phone takes them as they are.
it('leaves room for three relations in a row where lengths are rounded up', async () => {
  render(<RelationPopup visible onClose={() => {}} onConfirm={() => {}} />);
  const chip = StyleSheet.flatten(
    (await screen.findByRole('radio', {}, { timeout: 60_000 })).props.style,
  );
  const row = screen.UNSAFE_getByType(ScrollView).props.contentContainerStyle;
  // Each chip counts with its margin on both sides. An exact fit would not do: at scale 3,
  // rounding up can add part of a point and wrap the third chip.
  expect(3 * (chip.width + 2 * chip.margin)).toBeLessThan(row.width);
});
