/*
 * Lays out the column of cards below the text of a post: the post type decides between an alias, a
 * tool picker and a visibility choice, and the vote card stands under them for each type. The
 * cards hold no state of their own; they read the editor's record and answer a tap by handing
 * `updateState` a partial change. For visibility and votes that change only raises a flag, and the
 * panel itself is drawn elsewhere. Choosing a tool rewrites `toolData`, which in turn decides
 * whether the tool card shows the drawing of cards or the row for choosing profiles.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import Trash from 'lucide-react-native/icons/trash';
import { StyleSheet, View } from 'react-native';
import type { AnonymousIdentity } from '#/api/community';
import type { ConsultTool } from '#/api/consultTools';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { dismissesOnDrag } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { Glyph } from '#/ui/Glyph';
import { useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { type Editor, type EditorProps, isToolTarot } from '../record';
import { styles } from '../styles';
import { CardAnim } from './CardAnim';
import { Pill, Strip } from './controls';

const { TREE_HOLE, ASK, UPDATES } = NAVIGATION_TYPES;

interface ToolProps {
  editor: Editor;
  /**
   * Gets true when profiles are already chosen and the tap is meant to change them, false when it
   * is the first choice.
   */
  selectArchive: (checkSame?: boolean) => void;
}

/** The cards under the text: what this kind of post has, and the vote. */
export function BottomView(props: ToolProps & { type: number; keyboardHeight: number }) {
  const { editor, type, keyboardHeight } = props;
  const { anonymousUser, tools } = editor.state;
  const insets = useInsets();
  // With the keyboard up, the column is as high as the keyboard less the bottom inset, plus a
  // small margin, and at least size(200). A keyboard of 300 over an inset of 34 gives 266 +
  // size(12). With the keyboard down the value goes unused and the cards take their natural
  // height.
  const height = Math.max(keyboardHeight - insets.bottom + size(12), size(200));
  // The lists are tested with `length > 0`, because a bare 0 would be rendered as text outside a
  // `Text`, which React Native refuses.
  return (
    <View style={[own.cards, keyboardHeight > 0 && { height }]}>
      {type === TREE_HOLE && anonymousUser && <Alias {...anonymousUser} />}
      {type === ASK && tools.length > 0 && <Tools {...props} />}
      {type === UPDATES && <Range {...editor} />}
      <Vote {...editor} />
    </View>
  );
}

/**
 * The note is nested in the bold text and would inherit its weight, so `own.note` sets it back to
 * 400.
 */
const Label = ({ text, note }: { text: string; note?: string }) => (
  <Text size={15} bold style={styles.fill}>
    {text}
    {note && (
      <Text size={12} tone="third" style={own.note}>
        {note}
      </Text>
    )}
  </Text>
);

/**
 * Takes the identity spread into props, which is why the caller first checks that there is one. A
 * missing name leaves the text empty while the avatar is still drawn.
 */
const Alias = ({ anonymousName, anonymousAvatar }: AnonymousIdentity) => (
  <View style={styles.card}>
    <View style={styles.row}>
      <Label text="匿名" />
      <Avatar round size={28} uri={anonymousAvatar} name={anonymousName} />
      <Text tone="second">{anonymousName ?? ''}</Text>
    </View>
  </View>
);

/**
 * Offers the tools and, below them, what the selected one needs. `CardAnim` is mounted only while
 * the tarot tool is selected, so going to another tool and back deals a new hand.
 */
function Tools({ editor, selectArchive }: ToolProps) {
  const { tools, toolData, isAnim } = editor.state;
  const { selectTool, dangan } = toolData;

  // The new `toolData` holds nothing but the tool: profiles and cards belong to the tool before it
  // and are deliberately not spread in.
  function choose(tool: ConsultTool) {
    // This comes before the check for a running draw, so tapping the selected tool neither clears
    // its reading nor shows the toast.
    if (tool.type === selectTool?.type) return;
    // `CardAnim` keeps `isAnim` true from the press until shortly after the cards have turned.
    // Leaving the tarot tool sooner would unmount it before it has set the flag back.
    if (isAnim) showToast('抽牌中请稍等');
    else editor.updateState({ toolData: { selectTool: tool } });
  }

  // Without a selected tool `isToolTarot` is false, so the profile row is what shows. Two chosen
  // profiles named A and B read "A + B" on one line; with none, the row invites a choice.
  return (
    <View style={styles.card}>
      <View style={[styles.row, own.heading]}>
        <Label text="选择工具" />
      </View>
      <Strip {...dismissesOnDrag}>
        {tools.map((tool) => (
          <Pill
            key={tool.type}
            title={tool.name}
            selected={tool.type === selectTool?.type}
            onPress={() => choose(tool)}
          />
        ))}
      </Strip>
      {isToolTarot(selectTool) ? (
        <CardAnim {...editor} />
      ) : (
        <Touch onPress={() => selectArchive(Boolean(dangan))} style={[styles.row, own.people]}>
          {dangan ? (
            <>
              <Text numberOfLines={1} style={styles.shrinks}>
                {dangan.map(({ nickname }) => nickname).join(' + ')}
              </Text>
              <ArrowLeftRight size={size(15)} color={day.action} />
            </>
          ) : (
            <>
              <Plus size={size(16)} color={day.action} />
              <Text tone="action">选择档案</Text>
            </>
          )}
        </Touch>
      )}
    </View>
  );
}

function Range({ state: { visibility, selectedVisibility }, updateState }: EditorProps) {
  // Until the choices have arrived, or when the selected id is not among them, nothing is found
  // and the text falls back to the public wording.
  const chosen = visibility?.find(({ visibilityId }) => visibilityId === selectedVisibility);
  return (
    <Touch onPress={() => updateState({ rangeVisible: true })} style={styles.card}>
      <View style={styles.row}>
        <Label text="可见范围" />
        <Text tone="second">{chosen?.visibilityDesc ?? '公开可见'}</Text>
        <Glyph name="forward" size={size(16)} color={day.third} />
      </View>
    </Touch>
  );
}

/**
 * Adding and editing open the same panel, which can tell them apart by whether `voteData` is set.
 * Deleting names the key with an explicit undefined, so that merging the change overwrites the old
 * vote; an empty change would leave it.
 */
function Vote({ state: { voteData }, updateState }: EditorProps) {
  const edit = () => updateState({ voteVisible: true });
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Label text="添加投票" note={voteData ? undefined : '(选填)'} />
        {!voteData && (
          <Pill
            title="添加"
            label="添加投票"
            before={<Plus size={size(14)} color={day.action} />}
            onPress={edit}
          />
        )}
      </View>
      {voteData && (
        <View style={[styles.row, own.vote]}>
          <Text numberOfLines={1} style={styles.fill}>
            {voteData.title}
          </Text>
          <Touch label="编辑投票" onPress={edit} style={styles.target}>
            <Pencil size={size(16)} color={day.second} />
          </Touch>
          <View style={own.upright} />
          <Touch
            label="删除投票"
            onPress={() => updateState({ voteData: undefined })}
            style={styles.target}
          >
            <Trash size={size(16)} color={day.second} />
          </Touch>
        </View>
      )}
    </View>
  );
}

/**
 * The inset look shared by the profile row and the vote row; spread first, so that either style
 * can override it.
 */
const grey = { marginBottom: size(10), borderRadius: size(12), backgroundColor: day.raised };

/**
 * `vote` comes after the shared row style in its array, so its `gap: 0` wins and the two icon
 * targets stand right against the dividing line.
 */
const own = StyleSheet.create({
  cards: { gap: space.gap },
  heading: { marginBottom: size(-6) },
  note: { fontWeight: '400' },
  people: { ...grey, marginTop: size(4), paddingHorizontal: size(12), justifyContent: 'center' },
  vote: { ...grey, paddingLeft: size(12), gap: 0 },
  upright: { width: 1, height: size(14), backgroundColor: day.third, opacity: 0.4 },
});
