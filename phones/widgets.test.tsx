import { expect, it, jest } from '@jest/globals';
import { render, screen } from '@testing-library/react-native';
import { Drawing } from '#/ui/Drawing';
import { LuMiModalProvider } from '#/ui/LuMiModal';

it('keeps hosted modals in a native view of their own, below what is drawn after it', () => {
  render(<LuMiModalProvider />);
  expect(screen.root.props.collapsable).toBe(false);
});

it('draws the same path twice', () => {
  const complaint = jest.spyOn(console, 'error');
  const d = 'M0 0H9';
  render(<Drawing size={9} box={9} width={1} color="red" shapes={[{ d, filled: true }, { d }]} />);
  expect(complaint).not.toHaveBeenCalled();
});
