/*
 * Draws a customer's turn: the author's head, then one Message per item. Message picks the form
 * from the content: an audio bubble, a drawn card, or plain selectable text. The counsellor's view
 * differs only in a smaller portrait and a different card background.
 */
import { StyleSheet, View } from 'react-native';
import { cardBaseUrl } from '#/features/tarot/deck';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { AudioTextCard, bubbleOf } from '../audio/AudioTextCard';
import { MSG_TYPE, type PreparedDetail, type PreparedTurn } from '../record';
import { DrawnCard } from '../subject/DrawnCard';
import { Author } from './Author';

interface Props {
  userInfo?: PreparedTurn['userInfo'];
  messageList: PreparedDetail[];
  notice?: string | null;
  /** As the counsellor sees it. */
  isMini?: boolean;
}

/** A turn of the customer's: a follow-up, with the card that was drawn for it. */
export function UserChat({ userInfo, messageList, notice, isMini = false }: Props) {
  const { avatar, nickname } = userInfo ?? {};
  const portrait = <Avatar uri={avatar} name={nickname} size={isMini ? 40 : 56} round />;
  return (
    <View style={styles.turn}>
      <Author portrait={portrait} nickname={nickname} notice={notice} />
      {messageList.map((detail) => (
        <Message key={detail.id} detail={detail} isMini={isMini} />
      ))}
    </View>
  );
}

function Message({ detail, isMini }: { detail: PreparedDetail; isMini: boolean }) {
  // Audio has to be sorted out first, since everything below treats the content as text.
  const bubble = bubbleOf(detail);
  if (bubble.contentType === MSG_TYPE.AUDIO) return <AudioTextCard {...bubble} />;

  const text = bubble.content ?? '';
  // Any other address is something that was typed: it is shown, and never fetched.
  if (!text.startsWith(cardBaseUrl)) return <TextCard content={text} />;
  // A card's content is its picture address and its name, joined by "--": "<address>--愚者" gives
  // the address as uri and 愚者 as caption. Without the separator the caption stays empty, and
  // anything after a second "--" is dropped.
  const [uri = '', caption = ''] = text.split('--');
  return <UserImgCard uri={uri} caption={caption} isGrey={isMini} />;
}

const TextCard = ({ content }: { content: string }) => (
  <Text size={16} bold selectable>
    {content}
  </Text>
);

/**
 * isGrey is taken out here so that DrawnCard receives only uri and caption.
 */
const UserImgCard = ({ isGrey, ...card }: { uri: string; caption: string; isGrey: boolean }) => (
  <View style={[styles.card, { backgroundColor: isGrey ? day.raised : day.card }]}>
    <DrawnCard {...card} />
  </View>
);

/**
 * The card is 319 wide by design size, but maxWidth lets it shrink inside a narrower parent.
 */
const styles = StyleSheet.create({
  turn: { gap: size(10) },
  card: {
    width: size(319),
    maxWidth: '100%',
    height: size(202),
    borderRadius: size(12),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
