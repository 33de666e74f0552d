/*
 * Supplies the building blocks of the debug page: sections that fold, rows, buttons, panels and
 * two small editors. They draw what their props say and report presses through callbacks.
 * HeadersEditor keeps no state, so its texts and its list change only when the owner passes new
 * ones, whereas H5UrlInput holds its own text until it is opened or cancelled. Rows and sections
 * become touchable only if there is something for a touch to do.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { copyAndSay } from '#/features/sharing/copyAndSay';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Input } from '#/ui/Input';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';

const Mark = ({ sign }: { sign: string }) => (
  <Text size={12} tone="third" aria-hidden>
    {sign}
  </Text>
);

export const Fold = ({ isOpen }: { isOpen: boolean }) => <Mark sign={isOpen ? '▼' : '▶'} />;

interface SectionProps {
  title: string;
  expanded?: boolean;
  onToggle?: () => void;
  children?: ReactNode;
}

/**
 * Without onToggle the heading is plain and expanded falls back to true, so the children show.
 * Folding unmounts the children, so state kept inside them, such as the text of H5UrlInput, is
 * gone when the section opens again.
 */
export function DebugSection({ title, expanded = true, onToggle, children }: SectionProps) {
  const heading = (
    <Text size={16} bold style={styles.grow}>
      {title}
    </Text>
  );
  return (
    <View style={styles.section}>
      {onToggle ? (
        <Touch aria-expanded={expanded} onPress={onToggle} style={styles.row}>
          {heading}
          <Fold isOpen={expanded} />
        </Touch>
      ) : (
        <View style={styles.row}>{heading}</View>
      )}
      {expanded && children}
    </View>
  );
}

interface ItemProps {
  title: string;
  value?: string;
  onPress?: () => void;
  rightComponent?: ReactNode;
  /** A long press copies the value. */
  copyable?: boolean;
}

/**
 * The arrow stands in when rightComponent is null or undefined. To leave the right side empty,
 * pass false, which ?? lets through and React does not draw.
 */
export function DebugItem({ title, value, onPress, rightComponent, copyable }: ItemProps) {
  const content = (
    <>
      <View style={styles.grow}>
        <Text>{title}</Text>
        {value ? (
          <Text size={12} tone="second">
            {value}
          </Text>
        ) : null}
      </View>
      {rightComponent ?? <Mark sign="›" />}
    </>
  );
  // An empty value gives no copy action, even if the row is copyable. A row with a value to copy
  // but no onPress is still touchable, for the long press alone.
  const copy = copyable && value ? () => copyAndSay(value, '已复制到剪贴板') : undefined;
  return onPress || copy ? (
    <Touch onPress={onPress} onLongPress={copy} style={[styles.row, styles.item]}>
      {content}
    </Touch>
  ) : (
    <View style={[styles.row, styles.item]}>{content}</View>
  );
}

/**
 * Translates the variants of this page into the looks of the shared Button. The keys also make up
 * the type of the variant prop, so a new variant needs only an entry here.
 */
const looks = { primary: 'strong', secondary: 'outline', danger: 'danger' } as const;

interface ButtonProps {
  title: string;
  /** A second line. */
  note?: string;
  onPress: () => void;
  variant?: keyof typeof looks;
  style?: StyleProp<ViewStyle>;
}

/**
 * The caller's style comes after the shared one and wins where both set the same property. A
 * variant that is not in the table at run time is drawn as primary.
 */
export const DebugButton = ({ variant = 'primary', style, ...rest }: ButtonProps) => (
  <Button look={looks[variant] ?? looks.primary} style={[styles.button, style]} {...rest} />
);

/** Buttons side by side, two in a line. */
export const Buttons = ({ children }: { children: ReactNode }) => (
  <View style={styles.buttons}>{children}</View>
);

/** What a row unfolds. */
export const Panel = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.panel}>
    {title && (
      <Text size={16} bold>
        {title}
      </Text>
    )}
    {children}
  </View>
);

/**
 * Header names, values and addresses must arrive as typed, so the keyboard may neither capitalise
 * nor correct them.
 */
const verbatim = { autoCapitalize: 'none', autoCorrect: false } as const;

interface HeadersProps {
  customHeaders: Record<string, string>;
  headerKey: string;
  headerValue: string;
  onHeaderKeyChange: (text: string) => void;
  onHeaderValueChange: (text: string) => void;
  onAddHeader: () => void;
  onRemoveHeader: (name: string) => void;
}

/**
 * Values go through String because the type is not checked at run time: a number in the list would
 * still be shown as text. The names serve as keys, which works because an object holds a name only
 * once.
 */
export function HeadersEditor(props: HeadersProps) {
  const headers = Object.entries(props.customHeaders);
  return (
    <>
      <Input
        {...verbatim}
        placeholder="键名 (如: Authorization)"
        value={props.headerKey}
        onChangeText={props.onHeaderKeyChange}
      />
      <Input
        {...verbatim}
        placeholder="值 (如: Bearer abc123)"
        value={props.headerValue}
        onChangeText={props.onHeaderValueChange}
      />
      <Buttons>
        <DebugButton title="添加" onPress={props.onAddHeader} />
      </Buttons>
      {!headers.length && (
        <Text center tone="third">
          暂无自定义Headers
        </Text>
      )}
      {headers.map(([name, value]) => (
        <DebugItem
          key={name}
          title={name}
          value={String(value)}
          rightComponent={
            <Button small look="danger" title="删除" onPress={() => props.onRemoveHeader(name)} />
          }
        />
      ))}
    </>
  );
}

export function H5UrlInput({ onNavigate }: { onNavigate: (address: string) => void }) {
  const [text, setText] = useState('');
  // Blank text does nothing and stays in the field. Otherwise the trimmed address goes out and the
  // field is emptied, so " a.cn " is passed on as "a.cn".
  function open() {
    if (!text.trim()) return;
    onNavigate(text.trim());
    setText('');
  }
  return (
    <Panel>
      <Input
        {...verbatim}
        placeholder="请输入H5页面地址 (如: a.cn)"
        value={text}
        onChangeText={setText}
      />
      <Buttons>
        <DebugButton title="取消" variant="secondary" onPress={() => setText('')} />
        <DebugButton title="打开" onPress={open} />
      </Buttons>
    </Panel>
  );
}

/**
 * Two buttons with a basis of 45% take 90% of the line and leave room for the gap; a third would
 * make 135% and wraps. As buttons may grow, one alone on a line fills it.
 */
const styles = StyleSheet.create({
  section: {
    marginTop: size(10),
    paddingHorizontal: size(16),
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
  row: {
    minHeight: size(52),
    paddingVertical: size(6),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
    userSelect: 'none',
  },
  item: { borderTopWidth: 1, borderColor: day.line },
  grow: { flex: 1 },
  panel: { gap: size(10), paddingBottom: size(16) },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: size(8) },
  button: { flexGrow: 1, flexBasis: '45%', paddingHorizontal: size(8), borderRadius: size(12) },
});
