/*
 * Lets a counsellor edit the personal record, one field at a time. Each row opens a sheet or
 * picker, whose result goes to change or rename from useOwnRecord, and the row then shows what the
 * returned record holds. The date, time and region sheets close before their change is sent, while
 * the nickname sheet waits for the reply.
 */
import { useRef, useState } from 'react';
import type { Region } from '#/api/profiles';
import { AvatarEditor } from '#/features/account/AvatarEditor';
import {
  type Gender,
  GenderPicker,
  type GenderPickerHandle,
  genderOfCode,
  genders,
} from '#/features/account/GenderPicker';
import { ModifyNickname } from '#/features/account/ModifyNickname';
import { ProfileBar } from '#/features/account/ProfileBar';
import { CityCascader } from '#/features/profiles/CityCascader';
import { formatDate, parseDate } from '#/lib/dates';
import { Card } from '#/ui/Card';
import { useSteady } from '#/ui/hooks/useSteady';
import { DateTimePicker, dateUnits } from '#/ui/pickers';
import { Screen } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { useOwnRecord } from './useOwnRecord';

/**
 * Used in both directions: to parse the stored birthday for the picker and to format the chosen
 * one for saving.
 */
const DATE = 'yyyy-MM-dd';
/**
 * A stored time may carry seconds: '08:30:00' is cut to '08:30' before parsing, since this pattern
 * has no place for them.
 */
const TIME = 'HH:mm';

export default function TeacherInfo() {
  const { record, hasFailed, load, change, rename } = useOwnRecord();
  // One value for four sheets, so two of them can never be open together. The gender picker stands
  // outside this and is opened through its ref.
  const [sheet, setSheet] = useState<'nickname' | 'date' | 'time' | 'region'>();
  const genderPicker = useRef<GenderPickerHandle>(null);
  // The substitute for an empty name is also what the nickname sheet starts from.
  const nickname = record.nickname || '游客';
  // Turns the stored code into a key of genders; handleSexPickerChange goes the other way.
  const defaultGender = genderOfCode(record.gender);

  const close = () => setSheet(undefined);

  async function handleNicknameChangeSuccess(name: string) {
    // A failed rename leaves the sheet open for another try. Since the reply may come late, only
    // the nickname sheet is closed: if the date sheet has been opened by then, it stays.
    if (await rename(name)) setSheet((open) => (open === 'nickname' ? undefined : open));
  }

  // The picker keeps this from its opening on, and the record may come later than that.
  const { handleSexPickerChange } = useSteady({
    // The choice is a key of genders, whereas the record stores the code found under it.
    handleSexPickerChange: (choice: Gender) => change('gender', genders[choice].gender),
  });

  function onBirthDateChange(date: Date) {
    close();
    change('birthday', formatDate(date, DATE));
  }

  function onBirthTimeChange(time: Date) {
    close();
    change('birthtime', formatDate(time, TIME));
  }

  // A single step of the path can name several levels, so each fullName is split at its spaces and
  // the parts are joined into one flat list. Steps named '广东省' and '深圳市 南山区' become three entries.
  function onAddressFinish(path: Region[]) {
    close();
    change(
      'region',
      path.flatMap(({ fullName }) => fullName.split(' ')),
    );
  }

  // Replaces the whole page, so that the default values standing in for the record cannot be taken
  // for the counsellor's own or edited.
  if (hasFailed) {
    return (
      <Screen title="个人资料">
        <ErrorState onRetry={load} />
      </Screen>
    );
  }
  return (
    <Screen title="个人资料" scroll>
      <AvatarEditor
        avatar={record.avatar}
        pickFailure="上传失败，请重试"
        onChange={(avatar) => change('avatar', avatar)}
      />
      <Card rows>
        <ProfileBar title="昵称" content={nickname} onPress={() => setSheet('nickname')} />
        <ProfileBar
          title="性别"
          content={genders[defaultGender].genderStr}
          onPress={() =>
            genderPicker.current?.open({ defaultGender, onComplete: handleSexPickerChange })
          }
        />
        <ProfileBar title="出生日期" content={record.birthday} onPress={() => setSheet('date')} />
        <ProfileBar title="出生时间" content={record.birthtime} onPress={() => setSheet('time')} />
        <ProfileBar
          title="出生位置"
          content={record.region.join(' ')}
          onPress={() => setSheet('region')}
        />
      </Card>

      <ModifyNickname
        isVisible={sheet === 'nickname'}
        defaultVal={nickname}
        identity="teacher"
        placeholder="请输入昵称"
        onClose={close}
        onSuccess={handleNicknameChangeSuccess}
      />
      <GenderPicker ref={genderPicker} />
      <DateTimePicker
        isVisible={sheet === 'date'}
        title="选择出生日期"
        units={dateUnits.date}
        date={parseDate(record.birthday, DATE)}
        onConfirm={onBirthDateChange}
        onCancel={close}
      />
      <DateTimePicker
        isVisible={sheet === 'time'}
        title="选择出生时间"
        units={dateUnits.time}
        // On a day without a change of the clocks, which would skip an hour.
        date={parseDate(`2000-01-01 ${record.birthtime.slice(0, 5)}`, `${DATE} ${TIME}`)}
        onConfirm={onBirthTimeChange}
        onCancel={close}
      />
      <CityCascader visible={sheet === 'region'} onFinish={onAddressFinish} onClose={close} />
    </Screen>
  );
}
