/*
 * Gives the shared choosing page the calls that load and save a counsellor's skills, and the words
 * to show when none is chosen.
 */
import { setSkills } from '#/api/counsellors';
import { GoodAtPage } from '#/features/counsellors/GoodAtPage';
import { loadSkills } from '#/features/counsellors/goodAt';

export default function TeacherSkills() {
  return (
    <GoodAtPage title="擅长技能" load={loadSkills} save={setSkills} noneChosen="请勾选擅长技能" />
  );
}
