import { useState } from 'react';
import { type CounselorMeInfo, queryUserInfo, setUserInfo } from '#/api/counsellors';
import { savedField } from '#/features/settings/savedField';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { useLoaded } from '#/ui/hooks/useLoaded';

type Field = 'avatar' | 'gender' | 'birthday' | 'birthtime' | 'region';
type OwnRecord = Pick<CounselorMeInfo, Field | 'id' | 'nickname'>;

const beforeLoading: OwnRecord = {
  id: '',
  nickname: '',
  avatar: '',
  gender: 1,
  birthday: '2000-01-01',
  birthtime: '12:00',
  region: ['北京'],
};

const filledIn = (record: CounselorMeInfo): OwnRecord => ({
  ...record,
  birthday: record.birthday || beforeLoading.birthday,
  birthtime: record.birthtime || beforeLoading.birthtime,
  region: record.region?.length ? record.region : ['北京', '北京', '北京'],
});

/** The counsellor's own record; each change is saved by itself. */
export function useOwnRecord() {
  const { content: loaded, hasFailed, load } = useLoaded(queryUserInfo);
  // Kept apart from what was loaded, so that a change that is taken back uncovers that again.
  const [changes, setChanges] = useState<Partial<OwnRecord>>({});
  const [fields] = useState(() => new Map<Field, ReturnType<typeof fieldOf>>());
  const record = { ...(loaded ? filledIn(loaded) : beforeLoading), ...changes };
  const { id } = record;

  function fieldOf(name: Field) {
    return savedField<OwnRecord[Field] | undefined>((value) =>
      setChanges(({ [name]: _before, ...others }) =>
        value === undefined ? others : { ...others, [name]: value },
      ),
    );
  }

  function change<Name extends Field>(name: Name, to: OwnRecord[Name]) {
    const field = fields.get(name) ?? fieldOf(name);
    fields.set(name, field);
    void field({ from: changes[name], to, send: () => setUserInfo({ id, [name]: to }) });
  }

  /** A new name shows only once it is saved; answers whether it is. */
  async function rename(nickname: string) {
    const isSameUser = rememberUser();
    // Of a lost request the client has told the user.
    const reply = await setUserInfo({ id, nickname }).catch(() => undefined);
    if (!reply || !isSameUser()) return false;
    showToast(reply.success ? '昵称修改成功' : reply.errorMsg || '昵称修改失败');
    if (reply.success) setChanges((others) => ({ ...others, nickname }));
    return reply.success;
  }

  return { record, hasFailed, load, change, rename };
}
