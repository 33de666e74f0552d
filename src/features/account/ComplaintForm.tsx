/*
 * Lets a user choose complaint tags, write what happened and send both; with readOnly it shows a
 * complaint already sent. `load` brings the tags on offer and, where there is one, the earlier
 * complaint, which fills the same state that typing changes. Sending goes through handleSubmit,
 * which checks the input, waits for `send` and closes the page after success. Loading and sending
 * are given by the owner, so the form itself knows no endpoint.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Complaint, ConsultantComplaintRecord } from '#/api/complaints';
import type { ApiEnvelope } from '#/api/types';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';
import { Button } from '#/ui/Button';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { Input } from '#/ui/Input';
import { Screen } from '#/ui/Screen';
import { LoadAgain } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { fade, space, touch } from '#/ui/tokens';

interface Props {
  /** The words to choose from; of a complaint already sent, also what it says. */
  load: () => Promise<ApiEnvelope<ConsultantComplaintRecord | null>>;
  send: (complaint: Complaint) => Promise<ApiEnvelope>;
  /** Shown when it has arrived. */
  thanks: string;
  readOnly?: boolean;
}

export function ComplaintForm({ load, send, thanks, readOnly = false }: Props) {
  const theme = useTheme();
  const close = useClosePage();
  const [tags, setTags] = useState<string[]>([]);
  const [content, setContent] = useState('');
  const oneAtATime = useOneAtATime();
  const isOpen = useIsMounted();
  const words = useLoaded(load, {
    // Copies an earlier complaint into the form. What is missing from the reply leaves the state
    // alone, so a reply with only the tags on offer starts an empty form. `complaintTags` are the
    // chosen ones, `tages` those to choose from.
    take(sent) {
      if (sent?.complaintTags) setTags(sent.complaintTags);
      if (sent?.content) setContent(sent.content);
    },
  });

  // Tags are kept in the order they were touched: with ['a', 'b'], touching 'a' gives ['b'], and
  // touching it again gives ['b', 'a']. Working from `chosen` keeps quick touches from overwriting
  // one another.
  const toggleIssueSelection = (tag: string) =>
    setTags((chosen) =>
      chosen.includes(tag) ? chosen.filter((other) => other !== tag) : [...chosen, tag],
    );

  // The keyboard's return key comes here too, whatever the button says.
  const handleSubmit = () =>
    oneAtATime(async () => {
      // These checks repeat the button's `disabled` rule, since the return key does not pass
      // through the button. Text of blanks alone counts as empty; other text is sent as typed.
      if (!tags.length) return showToast('请选择至少一个投诉问题');
      if (!content.trim()) return showToast('请填写投诉内容和诉求');
      const reply = await whileLoading(send({ tags, content }));
      // No reply and a reply without content are both failures. Either way the page stays open
      // with tags and text kept, so the user can send again.
      if (!reply) return showToast('网络异常,请稍后再试');
      if (!reply.content) return showToast('提交失败，请稍后再试');
      showToast(thanks);
      // The page may hold the next complaint by now.
      if (isOpen()) close();
    });

  return (
    <Screen
      scroll
      bottom={
        <Button
          title={readOnly ? '已提交' : '提交投诉反馈'}
          disabled={readOnly || !tags.length || !content.trim()}
          onPress={handleSubmit}
        />
      }
    >
      <View style={[styles.notice, { backgroundColor: fade(theme.warm, 0.14) }]}>
        <Text size={12}>您的投诉我们将尽快受理，请提交投诉反馈</Text>
      </View>
      <Heading title="请选择投诉问题" />
      {words.hasFailed && <LoadAgain onPress={words.load} />}
      <View style={styles.tags}>
        {words.content?.tages?.map((tag) => (
          <Tag
            key={tag}
            title={tag}
            chosen={tags.includes(tag)}
            disabled={readOnly}
            onPress={() => toggleIssueSelection(tag)}
          />
        ))}
      </View>
      <Heading title="请填写投诉内容和诉求" />
      <Input
        multiline
        maxLength={200}
        value={content}
        onChangeText={setContent}
        placeholder="请填写投诉详情"
        editable={!readOnly}
        returnKeyType="send"
        blurOnSubmit
        onSubmitEditing={handleSubmit}
      />
    </Screen>
  );
}

const Heading = ({ title }: { title: string }) => (
  <Text size={16} bold role="heading" style={styles.heading}>
    {`${title} `}
    <Text tone="danger">*</Text>
  </Text>
);

interface TagProps {
  title: string;
  chosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The border is 1.5 wide in both states and only changes colour, so choosing a tag does not shift
 * its title.
 */
function Tag({ title, chosen, disabled, onPress }: TagProps) {
  const theme = useTheme();
  return (
    <View style={styles.third}>
      <Touch
        role="checkbox"
        aria-checked={chosen}
        disabled={disabled}
        onPress={onPress}
        style={[
          styles.tag,
          { backgroundColor: chosen ? theme.chosen : theme.card },
          { borderColor: chosen ? theme.action : 'transparent' },
        ]}
      >
        <Text center tone={chosen ? 'action' : 'text'}>
          {title}
        </Text>
      </Touch>
    </View>
  );
}

/**
 * The space between tags, built from halves: each cell is padded by 5 on every side, which makes
 * 10 between neighbours, and the row's margin of -5 takes back the outer edge. Change both through
 * this one value.
 */
const gap = size(10);

/**
 * The notice reaches outwards by space.margin and pads inwards by the same, so its tint is wider
 * than the text. Three cells of 33.33% stay just under the full width and share a line.
 */
const styles = StyleSheet.create({
  notice: {
    marginHorizontal: -space.margin,
    marginTop: size(-4),
    paddingHorizontal: space.margin,
    paddingVertical: size(10),
  },
  heading: { marginTop: size(20), marginBottom: size(12) },
  tags: { flexDirection: 'row', flexWrap: 'wrap', margin: -gap / 2 },
  third: { width: '33.33%', padding: gap / 2 },
  tag: {
    flexGrow: 1,
    minHeight: touch,
    borderWidth: 1.5,
    borderRadius: size(12),
    paddingHorizontal: size(4),
    paddingVertical: size(6),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
