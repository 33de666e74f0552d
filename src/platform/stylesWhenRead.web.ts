import { StyleSheet } from 'react-native';

const { create } = StyleSheet;

/**
 * A browser gets styles as rules of the page's sheet, and a start would write those of all the code
 * that it loads. Here each style is written when it is first read; from then on it is a plain value.
 */
function createWhenRead(styles: Record<string, object>) {
  for (const [name, style] of Object.entries(styles))
    Object.defineProperty(styles, name, {
      get() {
        Object.defineProperty(styles, name, { value: style, writable: true });
        return create<Record<string, object>>({ [name]: style })[name];
      },
    });
  return styles;
}

Object.assign(StyleSheet, { create: createWhenRead });
