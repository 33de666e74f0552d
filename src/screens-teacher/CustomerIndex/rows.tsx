/*
 * Draws the entries of a customer's two histories, calls and questions, on a vertical timeline.
 * `LinkRow` and `QuestionRow` both put their content into `OnTimeline`, which adds the dot and the
 * line at the left. Neither row loads data or holds state: a note is edited through the parent's
 * callback, and a question opens its detail page by its id.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import SquarePen from 'lucide-react-native/icons/square-pen';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import type { LinkRecords, QuestionRecords } from '#/api/userQueries';
import { navigate } from '#/navigation/service';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, space, touch } from '#/ui/tokens';

interface LinkProps {
  link: LinkRecords['microphoneList'][number];
  onEditNote: (liveMicrophoneId: Id) => void;
}

/**
 * A missing `microphoneTotal` leaves the bare label 共计 instead of printing "undefined". Without a
 * note only the text is left out; the edit button stays, so that a first note can be written.
 */
export const LinkRow = ({ link, onEditNote }: LinkProps) => (
  <OnTimeline>
    <View style={styles.line}>
      <Text bold>{link.microPhoneStartTime}</Text>
      <Text size={12} tone="third">{`共计${link.microphoneTotal ?? ''}`}</Text>
    </View>
    {link.note ? (
      <Text tone="second" style={styles.note}>
        {link.note}
      </Text>
    ) : null}
    <Touch onPress={() => onEditNote(link.liveMicrophoneId)} style={[styles.line, styles.edit]}>
      <SquarePen size={size(14)} color={day.action} />
      <Text size={13} tone="action">
        编辑笔记
      </Text>
    </Touch>
  </OnTimeline>
);

const over = { color: 'rgba(0, 0, 0, 0.4)', backgroundColor: 'rgba(0, 0, 0, 0.05)' };
/**
 * One colour sets both the text and the background behind it, so the two cannot drift apart.
 */
const tinted = (color: string) => ({ color, backgroundColor: fade(color, 0.15) });

/**
 * `Partial` makes a lookup by number possibly undefined in the types, so whoever reads it has to
 * handle a status without an entry.
 */
const statusChips: Partial<Record<number, [text: string, look: typeof over]>> = {
  1: ['待服务', tinted('#E34D59')],
  2: ['服务中', tinted('#38B551')],
  3: ['已完成', over],
  4: ['已取消', over],
  5: ['待回复追问', tinted('#F3911A')],
  6: ['已完成 ', over],
};

export function QuestionRow({ question }: { question: QuestionRecords['records'][number] }) {
  const { questionId, consultTypeTag } = question;
  // Status 2 gives 服务中 in green. A status without an entry falls back to the empty array, which
  // leaves both names undefined: the chip is then skipped, where destructuring undefined would
  // throw.
  const [status, look] = statusChips[question.status] ?? [];
  return (
    <OnTimeline>
      <Text bold>{question.time}</Text>
      <Touch
        onPress={() => navigate('QuestionAndAnswerDetail', { questionId })}
        style={styles.card}
      >
        <View style={styles.asked}>
          <View style={styles.line}>
            {consultTypeTag ? (
              <View style={styles.tag}>
                <Picture uri={consultTypeTag} />
              </View>
            ) : null}
            <Text bold>{question.consultTypeName}</Text>
            {status && (
              <Text size={11} style={[styles.status, look]}>
                {status}
              </Text>
            )}
          </View>
          <Text tone="second">{question.question}</Text>
        </View>
        <ChevronRight size={size(16)} color={day.third} />
      </Touch>
    </OnTimeline>
  );
}

/**
 * The line takes the height that is left under the dot, so it grows with the record beside it. The
 * space below a record is padding inside the row, not a gap between rows, so the line runs on
 * through it.
 */
const OnTimeline = ({ children }: { children: ReactNode }) => (
  <View role="article" style={styles.row}>
    <View style={styles.timeline}>
      <View style={styles.dot} />
      <View style={styles.thread} />
    </View>
    <View style={styles.record}>{children}</View>
  </View>
);

/**
 * The radius of `dot` is half its side, which makes it a circle. `overflow: 'hidden'` in `status`
 * clips the background to the rounded corners, which text on iOS needs.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: size(10), paddingHorizontal: space.margin },
  timeline: { alignItems: 'center', paddingTop: size(6), gap: size(6) },
  dot: {
    width: size(10),
    height: size(10),
    borderRadius: size(5),
    borderWidth: size(2),
    borderColor: day.action,
  },
  thread: { flex: 1, width: 1, backgroundColor: fade(day.action, 0.2) },
  record: { flex: 1, paddingBottom: size(10) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  note: { marginTop: size(6) },
  edit: { minHeight: touch, alignSelf: 'flex-start' },
  card: {
    marginVertical: size(8),
    padding: size(12),
    borderWidth: 1,
    borderColor: fade(day.third, 0.25),
    borderRadius: size(14),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
  },
  asked: { flex: 1, gap: size(6) },
  tag: { width: size(20), height: size(20) },
  status: {
    paddingHorizontal: size(6),
    paddingVertical: 1,
    borderRadius: size(5),
    overflow: 'hidden',
  },
});
