/*
 * Draws the question of the running order with its cards or chart, and the button that ends the
 * current step. useQuestion supplies the text and the tools, while a drawn chart comes from the
 * room's centerData. The same material goes to AnswerToolShotView, from which endStep gets the
 * picture for a first answer. The whole panel disappears once the order is complete.
 */
import { Image } from 'expo-image';
import Lock from 'lucide-react-native/icons/lock';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { MicroProduct } from '#/api/live';
import { TYPE_ENUM } from '#/api/questionRecords';
import { roomManager } from '#/features/room/roomManager';
import { VoiceDeliveryStatus } from '#/features/room/types';
import { cardPicture, type TarotCard } from '#/features/tarot/deck';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { night, radius } from '#/ui/tokens';
import { currentOrder, useOrderStep } from '../order';
import { AnswerToolShotView } from './AnswerToolShotView';
import { endStep, endTitle } from './endStep';
import { hasChart, useQuestion } from './useQuestion';

/** The question that is being answered. Nobody but its asker and the counsellor even fetches it. */
export function QuestionMaterialDisplay() {
  const order = currentOrder();
  // The check stands outside Panel because mounting Panel starts the fetch through its hooks.
  return order && roomManager.canViewVoiceDeliveryContent() ? <Panel order={order} /> : null;
}

function Panel({ order }: { order: MicroProduct }) {
  const { info, tools, isLoading, askAgain } = useQuestion(order.questionId);
  const { isBusy, run } = useOrderStep('QuestionMaterialDisplay');
  // This return must stay below the hooks: the status can become complete while the panel is
  // mounted, and React needs the same hooks at every drawing.
  if (order.status === VoiceDeliveryStatus.complete) return null;

  // useQuestion fills centerData with an empty base64Uri at first, so the chart below is left out
  // until the field has a value.
  const { base64Uri, tool } = roomManager.roomData.centerData ?? {};
  // A birth chart is drawn anew for the picture from its profiles, other charts are passed on as
  // the finished image. AnswerToolShotView therefore gets one of the two and not both.
  const isBirthChart = tool?.skillNum === TYPE_ENUM.BIRTHDAY;
  // False when it is not this user's turn; then there is no button, and the content needs no room
  // for it.
  const title = endTitle(order);
  return (
    <>
      <View style={styles.panel}>
        {info ? (
          <ScrollView
            contentContainerStyle={[styles.content, { paddingBottom: size(title ? 56 : 16) }]}
          >
            <View style={styles.notice}>
              <Lock size={size(12)} color={night.third} />
              <Text size={12} tone="third">
                问题内容仅提问者与咨询师可见
              </Text>
            </View>
            <Line label="问题类型：" text={info.consultTypeName} />
            <Line label="问题描述：" text={info.question} />
            {tools && info.consultType === TYPE_ENUM.TAROT && <Cards cards={tools.cardList} />}
            {tools && hasChart(info) && base64Uri ? <Chart uri={base64Uri} /> : null}
          </ScrollView>
        ) : (
          <View style={[styles.empty, { paddingBottom: size(title ? 56 : 0) }]}>
            <Text center tone="second">
              {isLoading ? '加载问题详情中...' : askAgain ? '获取问题详情失败' : '暂无问题详情'}
            </Text>
            {askAgain && (
              <Button title="重试" look="outline" onPress={askAgain} style={styles.again} />
            )}
          </View>
        )}
        {title && !isLoading && (
          <Button
            title={isBusy ? '提交中...' : title}
            disabled={isBusy}
            onPress={() => void run('提交失败，请重试', endStep)}
            style={styles.end}
          />
        )}
      </View>
      <AnswerToolShotView
        cards={tools?.cardList}
        baseUrl={isBirthChart ? undefined : base64Uri}
        dangAn={isBirthChart ? tools?.profiles : undefined}
      />
    </>
  );
}

/**
 * Nested texts flow as one paragraph, so a long question wraps under its label instead of standing
 * in a column beside it.
 */
const Line = ({ label, text }: { label: string; text: string }) => (
  <Text>
    <Text tone="second">{label}</Text>
    {text}
  </Text>
);

/**
 * By position in the card list. Cards beyond the third are numbered instead: index 3 gives 牌4.
 */
const places = ['过去', '现在', '未来'];

const Cards = ({ cards }: { cards: TarotCard[] }) => (
  <View style={styles.cards}>
    {cards.map((card, place) => (
      <View key={place} style={styles.place}>
        <Image source={cardPicture(card)} accessibilityLabel={card.name} style={styles.card} />
        <Text size={12} tone="gold">
          {places[place] ?? `牌${place + 1}`}
        </Text>
      </View>
    ))}
  </View>
);

function Chart({ uri }: { uri: string }) {
  // Square until the image has loaded and its own measures are known. An image of 600 by 300 then
  // gives 2, which makes the chart half as high as it is wide.
  const [aspectRatio, setAspectRatio] = useState(1);
  return (
    <Image
      source={uri}
      accessibilityLabel="问题的图"
      contentFit="contain"
      onLoad={({ source }) => setAspectRatio(source.width / source.height)}
      style={[styles.chart, { aspectRatio }]}
    />
  );
}

/**
 * `end` floats over the scrolling content: 44 high and 8 from the bottom, it takes up 52, and the
 * bottom padding of 56 used with a title lets the last line scroll clear of it.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, overflow: 'hidden', borderRadius: radius.card, backgroundColor: '#00000066' },
  content: { gap: size(4), paddingHorizontal: size(14), paddingTop: size(12) },
  notice: { flexDirection: 'row', alignItems: 'center', gap: size(4), marginBottom: size(2) },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: size(4) },
  again: { height: size(44), minWidth: size(120) },
  cards: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-evenly',
    marginTop: size(8),
  },
  place: { alignItems: 'center', gap: size(2) },
  card: { width: size(80), height: size(128), borderRadius: size(4) },
  chart: { width: '100%', marginTop: size(8), borderRadius: size(8) },
  end: { position: 'absolute', bottom: size(8), alignSelf: 'center', height: size(44) },
});
