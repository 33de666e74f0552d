/*
 * Draws the shared TeacherFollowList in its 'fans' variant.
 */
import { TeacherFollowList } from '#/features/counsellors/people/TeacherFollowList';

export default function TeacherFans() {
  return <TeacherFollowList type="fans" />;
}
