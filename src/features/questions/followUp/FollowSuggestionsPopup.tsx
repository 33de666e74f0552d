/*
 * Takes the words of a follow-up and hands them to the buying popup. A request on
 * `followSuggestionsPopup` becomes `params`, which both show the drawer and travel on with the
 * typed text. Once the payment has succeeded, the callback of that request runs and the drawer
 * closes. The text is kept apart from `params`, so closing or a new request leaves it alone. The
 * drawer's offset follows the keyboard.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { followSuggestionsPopup, type PopupOptions } from '#/features/payments/popups';
import { isIos } from '#/platform/device';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Drawer } from '#/ui/Drawer';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { Input } from '#/ui/Input';
import { useInsets } from '#/ui/Screen';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';
import { onFollowBuyPopup } from './followBuy';
import { useReceiver } from './useReceiver';

/** Where a paid follow-up is written. The text stays for as long as the page does. */
export function FollowSuggestionsPopup() {
  const [params, setParams] = useState<PopupOptions>({ visible: false });
  const [text, setText] = useState('');
  // `setParams` is itself the receiver, so a request replaces the whole object, and each change,
  // closing included, starts the deaf second again.
  useReceiver(followSuggestionsPopup, setParams, [params]);
  // Only `visible` changes: the drawer keeps its other params.
  const close = () => setParams((last) => ({ ...last, visible: false }));
  const { bottom } = useInsets();
  // On iOS the bottom inset is taken off the rise; elsewhere the drawer rises by the full height
  // of the keyboard.
  const offset = useAboveKeyboard(isIos ? bottom : 0);

  function handleSubmit() {
    // The button is only dimmed without text, not disabled, so an empty press ends here.
    if (!text) return;
    Keyboard.dismiss();
    // The request goes out in a task of its own, after this press has been handled.
    setTimeout(onFollowBuyPopup, 0, {
      visible: true,
      params: { ...params, submitContent: text },
      // Uses the `params` of the render in which the button was pressed.
      successCb() {
        params.successCb?.();
        close();
      },
    });
  }

  return (
    <Drawer
      visible={params.visible}
      title="追问建议"
      drawerHeight={size(450)}
      containerTranslateY={offset}
      onClose={close}
    >
      <View style={[styles.body, { paddingBottom: Math.max(bottom, size(16)) }]}>
        {/* Behind the rest: around the box it would get the box's clicks too, in a browser. */}
        <Pressable accessible={false} onPress={Keyboard.dismiss} style={StyleSheet.absoluteFill} />
        <View pointerEvents="none">
          <Text size={16} bold>
            输入问题
          </Text>
        </View>
        <Input
          multiline
          maxLength={300}
          placeholder="请围绕咨询师的回答，提出更多想了解的部分。"
          value={text}
          onChangeText={setText}
        />
        <View pointerEvents="none" style={styles.example}>
          <Text size={16} bold>
            提问示例
          </Text>
          <Text tone="second">
            您刚才说我们的感情需要磨合，那我怎么做能让磨合的过程更加顺利呢？
          </Text>
        </View>
        <Button
          title="立即追问"
          color={text ? undefined : fade(day.action, 0.45)}
          onPress={handleSubmit}
        />
      </View>
    </Drawer>
  );
}

/** How far a drawer rises to stay above the keyboard, less the `margin` that it has below. */
function useAboveKeyboard(margin: number) {
  const height = useKeyboardHeight();
  // The initializer runs once, so the drawer keeps one animated value through all renders.
  const [offset] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Upwards is negative: a keyboard of 336 with a margin of 34 gives 34 - 336 = -302. Without a
    // keyboard the target is 0.
    const move = Animated.timing(offset, {
      toValue: height ? margin - height : 0,
      duration: 300,
      easing: Easing.out(Easing.quad),
      useNativeDriver: nativeDriver,
    });
    move.start();
    // A new height, or unmounting, ends the move under way.
    return () => move.stop();
  }, [height]);
  return offset;
}

const styles = StyleSheet.create({
  body: { flex: 1, gap: size(10), paddingHorizontal: size(16) },
  example: { flex: 1, gap: size(6), paddingTop: size(6) },
});
