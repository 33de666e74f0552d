/*
 * Draws the shared TeacherFollowList in its 'follow' variant.
 */
import { TeacherFollowList } from '#/features/counsellors/people/TeacherFollowList';

export default function TeacherFollows() {
  return <TeacherFollowList type="follow" />;
}
