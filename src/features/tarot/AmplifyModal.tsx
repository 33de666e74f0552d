/*
 * Shows one tarot card in a zooming modal: its name, its face, its general meaning, then the
 * upright or the reversed meaning, and a myth if there is one. Whether it is visible is the
 * parent's state; a tap outside, the close button and the modal itself all ask the parent to hide
 * it through one function. The text scrolls inside a box of limited height, while the close button
 * hangs below that box and stays put.
 */
import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CardMeaning } from '#/api/tarot';
import { size, windowSize } from '#/platform/windowSize';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day } from '#/ui/tokens';
import { cardBaseUrl } from './deck';

/**
 * Each field may be missing, so the modal can be drawn before a card has been chosen.
 */
export interface AmplifyContent extends Partial<CardMeaning> {
  /** The card's face. */
  url?: string;
}

interface Props {
  isVisible: boolean;
  setVisableAmplify: (visible: boolean) => void;
  /**
   * When absent, an empty object stands in: the headings show without texts.
   */
  amplifyContent?: AmplifyContent;
}

/** A drawn card enlarged, with what it means. */
export function AmplifyModal({ isVisible, setVisableAmplify, amplifyContent = {} }: Props) {
  // A missing isPositive counts as reversed. The upright meanings come as a list, the reversed one
  // as a single text that is wrapped in an array for Section.
  const { name, url, explanation, isPositive, positive, reverse, mythStory } = amplifyContent;
  const close = () => setVisableAmplify(false);
  return (
    <LuMiModal
      isVisible={isVisible}
      onClose={close}
      animationIn="zoomIn"
      animationOut="zoomOut"
      duration={{ in: 500, out: 500 }}
    >
      <TapOutside onPress={close} />
      <Theme mode="day">
        <View
          style={[styles.box, { maxHeight: Math.min(size(542), windowSize.height - size(160)) }]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <Text size={17} center style={styles.medium} role="heading">
              {name}
            </Text>
            <Image
              source={url}
              contentFit="contain"
              cachePolicy="memory-disk"
              style={styles.face}
            />
            <Section title="牌义" texts={[explanation]} first />
            {isPositive ? (
              <Section title="正位含义" texts={positive} />
            ) : (
              <Section title="逆位含义" texts={[reverse]} />
            )}
            {mythStory ? <Section title="神话故事" texts={[mythStory]} /> : null}
          </ScrollView>
          <Touch label="关闭" onPress={close} style={styles.close}>
            <Image source={`${cardBaseUrl}closeTip.png`} style={StyleSheet.absoluteFill} />
          </Touch>
        </View>
      </Theme>
    </LuMiModal>
  );
}

interface SectionProps {
  title: string;
  /** The server may send null. */
  texts?: (string | undefined)[] | null;
  /**
   * Gives the heading a top margin of 20 in place of 15.
   */
  first?: boolean;
}

/**
 * With null or missing texts the heading is drawn alone. The index can serve as key because the
 * texts hold no state of their own.
 */
const Section = ({ title, texts, first }: SectionProps) => (
  <>
    <Text style={[styles.medium, styles.heading, first && styles.firstHeading]} role="heading">
      {title}
    </Text>
    {texts?.map((text, index) => (
      <Text key={index} style={styles.text}>
        {text}
      </Text>
    ))}
  </>
);

/**
 * The close button's lower edge lies 70 below the box and the button is 40 high, which leaves a
 * gap of 30. The box must therefore not clip its content, and its height limit keeps 160 of the
 * window free.
 */
const styles = StyleSheet.create({
  box: { width: size(315), borderRadius: size(12), backgroundColor: day.card },
  content: { paddingTop: size(20), paddingHorizontal: size(10), paddingBottom: size(20) },
  medium: { fontWeight: '500' },
  face: { width: size(115), height: size(199.5), marginTop: size(10), alignSelf: 'center' },
  heading: { marginTop: size(15), marginBottom: size(5) },
  firstHeading: { marginTop: size(20) },
  text: { lineHeight: size(21) },
  close: {
    position: 'absolute',
    left: '45%',
    bottom: -size(70),
    width: size(40),
    height: size(40),
  },
});
