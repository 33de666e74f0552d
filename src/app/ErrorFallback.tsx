/*
 * Catches what is thrown while the tree below is drawn, and shows a page in its place with the
 * message, a button to copy it and one to try again. The boundary keeps the error in its state; as
 * long as there is one, render swaps the children for the fallback. Trying again clears it, so the
 * children are mounted anew and begin with fresh state; if they throw again, the fallback returns.
 */
import { Component, type ErrorInfo, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { copyAndSay } from '#/features/sharing/copyAndSay';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { Button } from '#/ui/Button';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, space } from '#/ui/tokens';

const unknown = '加载失败';

interface FallbackProps {
  error?: { message?: string };
  resetError?: () => void;
}

/** In place of the whole application when a page could not be drawn. */
export function ErrorFallback({
  error = { message: unknown },
  resetError = () => {},
}: FallbackProps) {
  // The default above covers a missing error only; an Error made without a message has an empty
  // one, which is caught here.
  const message = error.message || unknown;
  useEffect(() => {
    logger.error('ErrorFallback Rendered', error);
  }, []);

  // The reset does not wait for the upload, so a slow network does not hold up the new attempt.
  const retry = () => {
    resetError();
    void nativeBridge.uploadAppLogger();
  };
  const copy = () => copyAndSay(message);
  return (
    <Theme mode="day">
      <View style={styles.page} role="alert">
        <StarRing size={size(96)} color={day.third} style={styles.ring} />
        <Text size={20} bold role="heading">
          发生错误
        </Text>
        <Text tone="danger" center numberOfLines={8}>
          {message}
        </Text>
        <View style={styles.buttons}>
          <Button title="复制错误" look="outline" onPress={copy} style={styles.button} />
          <Button title="重试" onPress={retry} style={styles.button} />
        </View>
      </View>
    </Theme>
  );
}

/** "重试" draws everything below anew. */
export class ErrorBoundary extends Component<{ children: ReactNode }, { error?: Error }> {
  state: { error?: Error } = {};

  static getDerivedStateFromError(error: unknown) {
    // Anything can be thrown, even undefined. As render goes by whether there is an error, a falsy
    // value kept as it is would draw the failing children again; wrapped, it becomes an Error with
    // the message "undefined".
    return { error: error instanceof Error ? error : new Error(String(error)) };
  }

  /**
   * Logged here because React hands the component stack to this method and not to the one above.
   */
  componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    logger.error('[App Error]', error, componentStack);
  }

  render() {
    const { error } = this.state;
    if (!error) return this.props.children;
    return <ErrorFallback error={error} resetError={() => this.setState({ error: undefined })} />;
  }
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(12),
    padding: size(32),
    backgroundColor: day.page,
  },
  ring: { opacity: 0.5, marginBottom: size(8) },
  buttons: { flexDirection: 'row', gap: space.gap, marginTop: size(16), alignSelf: 'stretch' },
  button: { flex: 1 },
});
