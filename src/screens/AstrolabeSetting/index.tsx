/*
 * Edits what a chart shows: its zodiac, its house system, and for each point or aspect whether it
 * is on and how wide its orb is. useEditedSetting supplies the setting, and the editor is mounted
 * once there is one. An edit builds a whole new setting and hands it to change; the rows draw what
 * comes back as the prop. The three pickers share one state, so at most one of them is open at a
 * time.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ChartSetting } from '#/api/charts';
import { AstrolabePicker } from '#/features/chart/controls/AstrolabePicker';
import type { SettingEditorParams } from '#/features/chart/controls/types';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { DialogUtils } from '#/ui/Dialog';
import { FooterText } from '#/ui/FooterText';
import { Glyph } from '#/ui/Glyph';
import { IconButton } from '#/ui/IconButton';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { SectionTitle } from '#/ui/SectionTitle';
import { Switch } from '#/ui/Switch';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import {
  alwaysOn,
  entryOf,
  houseSystems,
  orbIndex,
  orbs,
  orbText,
  type SettingRow,
  sections,
  withEntry,
  zodiacs,
} from './rows';
import { useEditedSetting } from './useEditedSetting';

/** What a chart shows, and how exact its aspects have to be. */
export default function AstrolabeSetting() {
  const { params = {} } = useRoute<RouteProp<{ AstrolabeSetting?: SettingEditorParams }>>();
  const { setting, change, format, failed, load, reset } = useEditedSetting(params);

  // Whether loading failed matters only while there is no setting; once there is one, the editor
  // stays.
  if (!setting) return <Screen>{failed ? <ErrorState onRetry={load} /> : <Loading />}</Screen>;
  // The editor's state lives in a component of its own, because hooks may not follow the early
  // return above.
  return <Editor setting={setting} change={change} format={format} reset={reset} />;
}

interface EditorProps {
  setting: ChartSetting;
  /**
   * Takes the complete setting, not just the part that differs.
   */
  change: (setting: ChartSetting) => void;
  /**
   * With 0, whole signs are stored whatever house system is picked.
   */
  format: number;
  reset: () => void;
}

function Editor({ setting, change, format, reset }: EditorProps) {
  const theme = useTheme();
  // Undefined while no picker is open.
  const [picking, setPicking] = useState<'zodiac' | 'houses' | 'orb'>();
  const close = () => setPicking(undefined);
  // The line whose orb is picked. It stays set after closing, so its picker is hidden and not
  // taken off the page.
  const [orbRow, setOrbRow] = useState<SettingRow>();
  // Looked up on each drawing, because the row names an entry but does not hold its values.
  const orbEntry = orbRow && entryOf(setting, orbRow);

  // Classical charts have whole signs, but until the editor is opened again the choice stands there.
  const [chosenHouses, setChosenHouses] = useState<number>();
  // Until something is picked, the stored code decides. A code that is not in the list gives -1:
  // the note is then missing, and the picker opens at 0.
  const houses = chosenHouses ?? houseSystems.findIndex(({ code }) => code === setting.h_sys);
  // This is a place in the list, not the value: an ay of -1 is the first entry and gives 0, while
  // a result of -1 means that no entry matched.
  const zodiac = zodiacs.findIndex(({ ay }) => ay === setting.ay);

  // Nothing is reset until the dialog is confirmed.
  const askForReset = () =>
    DialogUtils.showDialog({
      title: '确认重置吗？',
      cancelText: '我再想想',
      alertText: '立即重置',
      onCancel: () => {},
      onAlert() {
        // A picked house system comes before the stored one, so left in place it would go on
        // hiding what the reset brings.
        setChosenHouses(undefined);
        reset();
      },
      closeOnBackdropPress: true,
    });

  return (
    <>
      <Screen scroll>
        <SectionTitle title="黄道制" />
        <Card rows>
          <Row title="黄道" note={zodiacs[zodiac]?.title} onPress={() => setPicking('zodiac')} />
        </Card>
        <SectionTitle title="宫位" />
        <Card rows>
          <Row
            title="宫位"
            note={houseSystems[houses]?.title}
            onPress={() => setPicking('houses')}
          />
        </Card>
        {sections.map((section) => (
          <Section
            key={section.title}
            {...section}
            setting={setting}
            onSwitch={(row, checked) => change(withEntry(setting, row, { checked }))}
            onOrb={(row) => {
              // Both are needed: the row mounts the picker and names the entry to change, and
              // picking shows it. The row's label is the picker's key, so another row gets a new
              // picker instead of the one used before.
              setOrbRow(row);
              setPicking('orb');
            }}
          />
        ))}
        <FooterText isTop textStyle={{ color: theme.third }} />
        <IconButton
          icon={RotateCcw}
          label="重置"
          size={18}
          onPress={askForReset}
          style={[styles.reset, { backgroundColor: theme.card }]}
        />
      </Screen>

      <AstrolabePicker
        showPicker={picking === 'zodiac'}
        pickerList={zodiacs}
        initialIndex={Math.max(0, zodiac)}
        onClose={close}
        onChoose={(index) => {
          // The index counts in the list given to the picker, so the value has to be read from
          // that same list.
          change({ ...setting, ay: zodiacs[index]!.ay });
          close();
        }}
      />
      <AstrolabePicker
        showPicker={picking === 'houses'}
        pickerList={houseSystems}
        initialIndex={Math.max(0, houses)}
        onClose={close}
        onChoose={(index) => {
          // Kept beside the setting, which cannot tell the choice in the classical format: picking
          // index 1 there stores W, while the note still shows the title of K.
          setChosenHouses(index);
          change({ ...setting, h_sys: format === 0 ? 'W' : houseSystems[index]!.code });
          close();
        }}
      />
      {orbRow && (
        <AstrolabePicker
          key={orbRow.label}
          showPicker={picking === 'orb'}
          pickerList={orbs}
          initialIndex={orbIndex(orbEntry?.num)}
          onClose={close}
          onChoose={(index) => {
            // The list goes in half degrees, so index 15 sets num to 7.5. Whether the entry is
            // checked stays as it was.
            change(withEntry(setting, orbRow, { num: orbs[index]!.value }));
            close();
          }}
        />
      )}
    </>
  );
}

/**
 * One of the sections with the setting it reads. It changes nothing itself and reports the row to
 * the editor, which builds the new setting.
 */
type SectionProps = (typeof sections)[number] & {
  setting: ChartSetting;
  onSwitch: (row: SettingRow, checked: boolean) => void;
  onOrb: (row: SettingRow) => void;
};

function Section({ title, all, shown, rows, setting, onSwitch, onOrb }: SectionProps) {
  const theme = useTheme();
  // Each section folds by itself and starts folded: of the ten planets seven stand there, and a
  // press on the last line brings the other three.
  const [open, setOpen] = useState(false);
  const Chevron = open ? ChevronUp : ChevronDown;
  return (
    <>
      <SectionTitle title={title} />
      <Card rows>
        {(open ? rows : rows.slice(0, shown)).map((row) => {
          const entry = entryOf(setting, row);
          // A setting may lack the entry or its whole list, and the line is then left out. The
          // rows are cut before this, so a folded section that shows 3 has just two lines if one
          // of them is missing.
          if (!entry) return null;
          const { checked, num } = entry;
          // A checked entry with a num of 6 reads 6.0. An unchecked one hides its orb, but the
          // number stays in the setting and is back when the switch goes on again.
          const orb = checked ? orbText(num) : '未启用';
          // The sun and the moon have a switch that cannot be moved, yet their orb can be picked
          // while they are checked. Other lines have to be switched on first. The orb's label
          // repeats the name of the line, as a number alone would not tell a listener what it
          // belongs to.
          return (
            <Row
              key={row.label}
              title={row.label}
              right={
                <>
                  <Switch
                    label={row.label}
                    value={checked}
                    disabled={alwaysOn(row)}
                    onChange={(on) => onSwitch(row, on)}
                  />
                  <Touch
                    label={`${row.label} ${orb}`}
                    disabled={!checked}
                    onPress={() => onOrb(row)}
                    style={styles.orb}
                  >
                    <Text size={12} tone="second">
                      {orb}
                    </Text>
                    <Glyph name="forward" size={16} color={theme.third} />
                  </Touch>
                </>
              }
            />
          );
        })}
        <Row
          title={all}
          note={open ? '收起' : '展开'}
          right={<Chevron size={size(16)} color={theme.third} />}
          onPress={() => setOpen(!open)}
        />
      </Card>
    </>
  );
}

/**
 * The reset button is out of the flow: it lies over the top right corner and pushes no section
 * down. The orb has a fixed width, so the switches stay in one column whether a number or a word
 * stands beside them.
 */
const styles = StyleSheet.create({
  reset: { position: 'absolute', right: size(16), top: size(4), borderRadius: touch / 2 },
  orb: {
    width: size(72),
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: size(4),
  },
});
