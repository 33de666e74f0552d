/*
 * Draws the customer's panel: picture and buttons, name, labels, follow counts and four tiles of
 * usage. It holds no state; everything comes from customer, and the two buttons report to the
 * parent. Parts that depend on optional values are left out or fall back to an empty text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatTimeLink } from '#/lib/durations';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { GenderSign } from '#/ui/GenderSign';
import { Text } from '#/ui/Text';
import { day, radius, space } from '#/ui/tokens';
import type { Customer } from './useCustomer';

interface Props {
  customer: Customer;
  /**
   * The result is ignored, so an asynchronous function fits here as well.
   */
  onFollow: () => unknown;
  onChat: () => unknown;
}

/** The white panel between the picture and the records. */
export function Profile({ customer, onFollow, onChat }: Props) {
  // The remark takes the place of the name: with remark "A" and nickname "B" the heading is "A"
  // and a second line gives "B". Without a remark the nickname is the heading and the second line
  // is left out.
  const { nickname, remark, age, constellation, residence, followStatus } = customer;
  // followStatus swaps the looks of the two buttons: before following, the follow button is the
  // strong one; afterwards the chat button is. Exactly one of them is strong at any time.
  return (
    <View style={styles.panel}>
      <View style={styles.top}>
        <View style={styles.ring}>
          <Avatar round size={80} uri={customer.avatar} name={nickname} />
        </View>
        <Button
          small
          title={followStatus ? '取消关注' : '关注'}
          look={followStatus ? 'outline' : 'strong'}
          onPress={onFollow}
          style={styles.button}
        />
        <Button
          small
          title="私聊"
          look={followStatus ? 'strong' : 'outline'}
          onPress={onChat}
          style={styles.button}
        />
      </View>
      <View>
        <Text size={20} bold role="heading" numberOfLines={1}>
          {remark || nickname}
        </Text>
        {remark ? (
          <Text size={12} tone="second" numberOfLines={1}>{`昵称：${nickname ?? ''}`}</Text>
        ) : null}
      </View>
      {age || residence || constellation ? (
        <View style={styles.labels}>
          <Label text={age ? String(age) : ''}>
            <GenderSign gender={customer.gender} />
          </Label>
          <Label text={constellation} />
          {residence ? <Label text={residence} /> : null}
        </View>
      ) : null}
      <View style={styles.counts}>
        <Count count={customer.followNum} of=" 关注" />
        <Count count={customer.fansNum} of=" 粉丝" />
      </View>
      <View style={styles.tiles}>
        <Tile title="与我连麦时长" value={formatTimeLink(customer.microphoneMinuteWithMe)} />
        <Tile title="对我提问次数" value={`${customer.questionTimesWithMe ?? ''}次`} />
      </View>
      <View style={styles.tiles}>
        <Tile title="平台连麦时长" value={formatTimeLink(customer.microphoneMinute)} />
        <Tile title="平台提问次数" value={`${customer.questionTimes ?? ''}次`} />
      </View>
    </View>
  );
}

/**
 * A sign can stand before the text as children. The label with the gender sign therefore also
 * appears without an age, as long as residence or constellation is known.
 */
const Label = ({ text, children }: { text?: string; children?: ReactNode }) => (
  <View style={styles.label}>
    {children}
    <Text size={12} tone="second">
      {text}
    </Text>
  </View>
);

/**
 * The unit brings its own leading space, as the nested texts flow together as one line.
 */
const Count = ({ count, of }: { count: number; of: string }) => (
  <Text tone="second">
    <Text size={16} bold tone="text">
      {count}
    </Text>
    {of}
  </Text>
);

/**
 * Takes finished text: durations come formatted and question counts with their unit, so nothing is
 * calculated here.
 */
const Tile = ({ title, value }: { title: string; value: string }) => (
  <View style={styles.tile}>
    <Text size={12} tone="second">
      {title}
    </Text>
    <Text size={17} bold>
      {value}
    </Text>
  </View>
);

/**
 * The negative top margin of panel draws it over the lowest 20 of the picture, the same length the
 * page gives as covered. The ring is a circle around the avatar: 80 plus twice the padding of 2
 * makes 84, and half of that is the radius of 42. Its own negative margin lifts it above the
 * panel's edge, and its automatic right margin pushes the buttons to the right.
 */
const styles = StyleSheet.create({
  panel: {
    marginTop: size(-20),
    paddingHorizontal: space.margin,
    paddingBottom: size(12),
    gap: size(10),
    borderTopLeftRadius: radius.hero,
    borderTopRightRadius: radius.hero,
    backgroundColor: day.card,
  },
  top: { flexDirection: 'row', alignItems: 'flex-end', gap: size(8) },
  ring: {
    marginTop: size(-32),
    marginRight: 'auto',
    padding: size(2),
    borderRadius: size(42),
    backgroundColor: day.card,
  },
  button: { minWidth: size(72) },
  labels: { flexDirection: 'row', flexWrap: 'wrap', gap: size(6) },
  label: {
    height: size(22),
    paddingHorizontal: size(8),
    borderRadius: size(6),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(3),
    backgroundColor: day.raised,
  },
  counts: { flexDirection: 'row', gap: size(20) },
  tiles: { flexDirection: 'row', gap: size(10) },
  tile: { flex: 1, padding: size(12), borderRadius: size(14), backgroundColor: day.raised },
});
