/*
 * Draws text in the sizes, colours and faces of the theme. A context tells a text whether it
 * stands within another; if so, it sets just what its properties name and inherits the rest.
 */
import { createContext, useContext } from 'react';
import { Text as RNText, type TextProps, type TextStyle } from 'react-native';
import { size as scaled } from '#/platform/windowSize';
import { fonts } from './styling';
import { useTheme } from './theme';
import type { Palette } from './tokens';

/**
 * Names of tones and the palette entries behind them; `satisfies` checks the entries and still
 * keeps the exact names for `tone`.
 */
const tones = {
  text: 'text',
  second: 'second',
  third: 'third',
  action: 'actionText',
  gold: 'goldText',
  danger: 'danger',
  good: 'goodText',
  onAction: 'onAction',
} satisfies Record<string, keyof Palette>;

interface Props extends TextProps {
  /** 12, 14, 16, 17, 20 or 28; anything else is an exception of its page. */
  size?: 12 | 14 | 16 | 17 | 20 | 28 | (number & {});
  tone?: keyof typeof tones;
  bold?: boolean;
  /** For headings of readings and the brand. */
  serif?: boolean;
  /** For large numbers. */
  number?: boolean;
  center?: boolean;
}

const Inside = createContext(false);

/** A text within a text takes over what it does not say itself. */
export function Text({ size, tone, bold, serif, number, center, style, children, ...rest }: Props) {
  const theme = useTheme();
  const inside = useContext(Inside);
  const length = size ?? (inside ? undefined : 14);
  // `serif` wins over `number` when both are given.
  const face = serif ? fonts.serif : number ? fonts.number : inside ? undefined : fonts.plain;

  // Later entries win, so `bold` overrides a weight from the face, and the caller's `style`
  // overrides all of this. A scaled size of 20 gets a line of 30, or 24 with `number`.
  const own: TextStyle = {
    ...face,
    ...(length && {
      fontSize: scaled(length),
      lineHeight: Math.round(scaled(length) * (number ? 1.2 : 1.5)),
    }),
    ...((tone || !inside) && { color: theme[tones[tone ?? 'text']] }),
    ...(bold && { fontWeight: serif ? '700' : '600' }),
    ...(center && { textAlign: 'center' }),
  };
  return (
    <RNText style={[own, style]} {...rest}>
      {typeof children === 'string' ? children : <Inside value={true}>{children}</Inside>}
    </RNText>
  );
}
