/*
 * Lets the user add a profile or change an existing one. The editor draws its form from
 * `useProfileForm`, and edits go back through `change` as partial updates. One `sheet` state says
 * which popup is open, so two of them cannot show at once; the time zone picker stays outside it
 * and wraps its own row. The confirm button hands the form as it is shown, preset relation
 * included, to `save`. Until an existing profile has loaded, only a loading or error state is
 * drawn, so there is nothing to save.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { type Region, SELF } from '#/api/profiles';
import { CityCascader } from '#/features/profiles/CityCascader';
import { Invite } from '#/features/profiles/Invite';
import { RelationPopup } from '#/features/profiles/RelationPopup';
import { timeZoneIndex, timeZoneList } from '#/features/profiles/timeZones';
import { SharePopup, type SharePopupHandle } from '#/features/sharing/SharePopup';
import { formatDate, parseDate } from '#/lib/dates';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { whenProfilesKnown } from '#/store/known';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { CustomCheckBox } from '#/ui/CustomCheckBox';
import { Glyph } from '#/ui/Glyph';
import { DateTimePicker, dateUnits, Picker } from '#/ui/pickers';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { Switch } from '#/ui/Switch';
import { ErrorState, Loading } from '#/ui/states';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { Field } from './Field';
import { type Gender, placeOf, useProfileForm } from './useProfileForm';
import { useSaving } from './useSaving';

interface Params {
  /** The profile to change; without it a new one is added. */
  id?: number | string;
  /** The user's own profile: it stays theirs. */
  editSelf?: boolean;
  /** Runs after saving, in place of going back. */
  pageCb?: () => void;
}

/**
 * The two values of `summerTimeState`. The switch is on for 1 only, so a blank profile, which
 * holds 2, starts with it off.
 */
const OPEN = 1;
const CLOSE = 2;
/**
 * These texts are both the labels and the values in the form; saving turns '男' into 1 and the
 * other into 2.
 */
const genders: Gender[] = ['男', '女'];
const birthTimeHints = '有效测算需要精确到半小时内\n若不清楚具体的出生时间，可以选择12:00';

/** "99999" stands for what is not known. */
const known = (text: string) => (text === '99999' ? '' : text);
/**
 * Gives a picker a valid date to start from. A text that parses to an invalid date falls back to
 * noon on 1 January 2000 (months count from 0). That one fallback serves both pickers: the date
 * picker starts at 2000-01-01 and the time picker at 12:00, the same values a blank profile has.
 */
const dateOf = (text: string, pattern: string) => {
  const date = parseDate(text, pattern);
  return Number.isNaN(date.getTime()) ? new Date(2000, 0, 1, 12) : date;
};

/**
 * The popups that share one state. 'birthplace' and 'residence' both open the same city chooser
 * and differ only in where its result goes.
 */
type Sheet = 'relation' | 'birthday' | 'birthTime' | 'birthplace' | 'residence';

/**
 * Turns the route's parameters into the editor's props. The converted `id` comes after the spread
 * so that it wins over the raw one: "12" becomes 12, while a missing id, 0 or a text that is no
 * number becomes undefined and opens a new profile.
 */
export default function ModifyArchive() {
  const { params } = useRoute<RouteProp<{ ModifyArchive?: Params }>>();
  // A link brings it as text.
  const id = Number(params?.id) || undefined;
  // Opened again for another profile, the page keeps nothing of the one before.
  return <Editor key={id} {...params} id={id} />;
}

/**
 * The key given above mounts this anew for each id, so the form state and the open popup start
 * fresh, and the hooks below can take `id` as fixed.
 */
function Editor({ id, editSelf, pageCb }: Params & { id?: number }) {
  const navigation = useNavigation();
  const theme = useTheme();
  // `hasProfiles` feeds `isOwn`: while it is false, or with `editSelf`, a new profile shows the
  // relation 自己 until another is chosen. `selfProfile` is used further down to bar that relation
  // from being given twice.
  const { hasProfiles, selfProfile } = useAppSelector(({ profiles }) => profiles);
  const { isReady, hasFailed, load, form, loadedRelation, change } = useProfileForm({
    id,
    isOwn: !hasProfiles || editSelf === true,
  });
  const save = useSaving({ id, pageCb, keep: change });
  // Undefined means that no popup is open.
  const [sheet, setSheet] = useState<Sheet>();
  const close = () => setSheet(undefined);
  // The share popup is opened through its handle and not through `sheet`, because it needs the
  // request that `Invite` passes along.
  const share = useRef<SharePopupHandle>(null);

  // After a start without a connection every new profile would else become the user's own.
  useEffect(() => {
    // Not awaited: the form can be filled in meanwhile, and `isOwn` is worked out again when the
    // store changes.
    void whenProfilesKnown();
  }, []);

  useEffect(() => {
    // Only an existing profile changes the navigator's title; a new one keeps the title its route
    // already has.
    if (id) navigation.setOptions({ title: '编辑档案' });
  }, [id]);

  // Stores a place with its coordinates and zone in one change, so that they keep belonging
  // together. The name joins all chosen regions, while the rest comes from the last: '北京市' and
  // '东城区' give '北京市 东城区' with the coordinates of the second. A region without a zone gets `CHINA`.
  function finishPlace(path: Region[]) {
    const { name, lng, lat, tz } = placeOf(path);
    // The chooser does not tell which row it was opened from; `sheet` does.
    if (sheet === 'birthplace') {
      // The time zone row shows this same `birthplaceTz`, so choosing a birthplace replaces a zone
      // that was picked there by hand.
      change({
        birthplace: name,
        birthplaceLongitude: lng,
        birthplaceLatitude: lat,
        birthplaceTz: tz,
      });
    } else if (sheet === 'residence') {
      // The zone of the residence is kept apart and does not touch the time zone row.
      change({
        residencePlace: name,
        residenceLongitude: lng,
        residenceLatitude: lat,
        residenceTz: tz,
      });
    }
    close();
  }

  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // each render. A new profile is ready at once; an existing one waits for its details, and a
  // failed load can be tried again from here.
  if (!isReady) {
    return (
      <Screen title="编辑档案">{hasFailed ? <ErrorState onRetry={load} /> : <Loading />}</Screen>
    );
  }

  // Used for display and as the picker's starting row. The exact `birthplaceTz` stays in the form
  // and is saved unchanged unless a row is picked or a new birthplace is chosen.
  const zone = timeZoneIndex(form.birthplaceTz);
  const placeholder = '未选择';
  return (
    <Screen
      title="编辑档案"
      bottom={
        <View>
          <Invite shareInvoke={(request) => share.current?.show(request)} />
          <Button title="确定" onPress={() => save(form)} />
        </View>
      }
    >
      <ScrollView contentContainerStyle={styles.form}>
        <Card rows>
          <Field title="昵称">
            <TextInput
              aria-label="昵称"
              value={form.nickname}
              onChangeText={(nickname) => change({ nickname })}
              maxLength={33}
              placeholder="仅限中文、英文、数字"
              placeholderTextColor={theme.third}
              selectionColor={theme.action}
              style={[fonts.plain, styles.input, { color: theme.text }]}
            />
          </Field>
          {editSelf ? (
            <Row title="关系" placeholder={form.profileRelationName || placeholder} />
          ) : (
            <Row
              title="关系"
              value={form.profileRelationName}
              placeholder={placeholder}
              onPress={() => setSheet('relation')}
            />
          )}
          <Field title="性别">
            {genders.map((gender) => (
              <View key={gender} style={styles.gender}>
                <CustomCheckBox
                  label={gender}
                  value={form.gender === gender}
                  onChange={() => change({ gender })}
                />
              </View>
            ))}
          </Field>
        </Card>
        <Card rows>
          <Row
            title="出生日期"
            value={known(form.birthdayStr)}
            placeholder={placeholder}
            note="（公历）"
            onPress={() => setSheet('birthday')}
          />
          <View>
            <Row
              title="出生时间"
              value={known(form.birthTimeStr)}
              placeholder={placeholder}
              onPress={() => setSheet('birthTime')}
            />
            <Text size={12} tone="third" style={styles.hints}>
              {birthTimeHints}
            </Text>
          </View>
          <Row
            title="出生地点"
            value={form.birthplace}
            placeholder={placeholder}
            onPress={() => setSheet('birthplace')}
          />
        </Card>
        <Card rows>
          <Row
            title="现居地点"
            value={form.residencePlace}
            placeholder={placeholder}
            onPress={() => setSheet('residence')}
          />
          <Picker
            range={timeZoneList}
            rangeKey="name"
            value={zone}
            header="选择时区"
            onChange={({ tz }) => change({ birthplaceTz: tz })}
          >
            <Row
              title="时区"
              // A zone without a row is shown as it is.
              value={timeZoneList[zone]?.name ?? form.birthplaceTz}
              right={<Glyph name="forward" size={16} color={theme.third} />}
            />
          </Picker>
          <Field title="夏令时">
            <View style={styles.space} />
            <Switch
              label="夏令时"
              value={form.summerTimeState === OPEN}
              onChange={(on) => change({ summerTimeState: on ? OPEN : CLOSE })}
            />
          </Field>
        </Card>
      </ScrollView>

      <SharePopup ref={share} />
      <RelationPopup
        visible={sheet === 'relation'}
        defaultRelationId={form.profileRelationId}
        disabledRelationIds={selfProfile && loadedRelation !== SELF ? [SELF] : []}
        onClose={close}
        onConfirm={({ relationId, name }) =>
          // Without the list of relations there is no name, but no other choice either.
          change({ profileRelationId: relationId, ...(name && { profileRelationName: name }) })
        }
      />
      <CityCascader
        visible={sheet === 'birthplace' || sheet === 'residence'}
        onFinish={finishPlace}
        onClose={close}
      />
      <DateTimePicker
        isVisible={sheet === 'birthday'}
        title="选择出生日期"
        units={dateUnits.date}
        date={dateOf(form.birthdayStr, 'yyyy-MM-dd')}
        onCancel={close}
        onConfirm={(date) => {
          // The default pattern has to agree with the 'yyyy-MM-dd' that `dateOf` reads above, or
          // the picker would not open again at the chosen day.
          change({ birthdayStr: formatDate(date) });
          // `isVisible` follows `sheet`, so the picker stays open until this clears it.
          close();
        }}
      />
      <DateTimePicker
        isVisible={sheet === 'birthTime'}
        title="选择出生时间"
        units={dateUnits.time}
        date={dateOf(form.birthTimeStr, 'HH:mm')}
        onCancel={close}
        onConfirm={(date) => {
          // Only the hour and minute are kept; the day that the `Date` also carries is dropped.
          change({ birthTimeStr: formatDate(date, 'HH:mm') });
          close();
        }}
      />
    </Screen>
  );
}

/**
 * In `input`, `flex: 1` takes the rest of the row, and `minWidth: 0` lets the field shrink below a
 * browser's default width instead of pushing the row wider.
 */
const styles = StyleSheet.create({
  form: { paddingHorizontal: space.margin, paddingVertical: size(4), gap: space.gap },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    padding: 0,
    fontWeight: '500',
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(14)),
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  gender: { marginRight: size(28) },
  space: { flex: 1 },
  hints: { paddingBottom: size(12) },
});
