import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { FunctionUtils } from '#/navigation/functionUtils';
import { type CaptureOptions, capture } from '#/platform/capture';

/** Names under which parts of pages can be taken as pictures. */
export enum CaptureKeys {
  /** The mindfulness poster. */
  Punch = 'Punch',
  room = 'room',
  roomShengChen = 'roomShengChen',
  TalentIndex = 'TalentIndex',
  PublishAboutTaLuo = 'PublishAboutTaLuo',
  PublishAboutXing = 'PublishAboutXing',
  PublishAboutBirthday = 'PublishAboutBirthday',
  BlogDetail = 'BlogDetail',
  /** These two get a suffix of the page that shows them. */
  FleetingBirthday = 'FleetingBirthday',
  BaseBirthday = 'BaseBirthday',
  AnswerTheQuestion = 'AnswerTheQuestion',
  TureLove = 'TureLove',
}

interface Props extends Partial<CaptureOptions> {
  captureKey: string;
  /** Of two open pages with one key, only the one in front says true. */
  holdsKey?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * Whoever invokes `captureKey` on the command bus gets a picture of what is in here, as the address
 * of a temporary file.
 */
export function ScreenshotView({
  captureKey,
  holdsKey = true,
  style,
  children,
  format = 'png',
  quality = 0.9,
}: Props) {
  const view = useRef<View>(null);
  const options = useRef({ format, quality });
  options.current = { format, quality };
  const height = useRef(0);

  // A page that closes late leaves the key to the newer one.
  useEffect(() => {
    if (!holdsKey) return;
    const take = () => capture(view, options.current, height.current);
    return FunctionUtils.register(captureKey, take);
  }, [captureKey, holdsKey]);

  return (
    <View
      ref={view}
      style={style}
      collapsable={false}
      onLayout={({ nativeEvent: { layout } }) => {
        height.current = layout.height;
      }}
    >
      {children}
    </View>
  );
}
