/*
 * Shows PostTab as a page of its own, fed from MY_POSTS with postType 0; isReady is fixed to true
 * and hangs on no state here.
 */
import { MY_POSTS, PostTab } from '#/features/community/lists/PostTab';
import { size } from '#/platform/windowSize';
import { Screen } from '#/ui/Screen';

/** All that a counsellor has written. */
export default function TheacherDynamics() {
  return (
    <Screen mode="day">
      <PostTab
        tab="TheacherDynamics"
        path={MY_POSTS}
        params={{ postType: 0 }}
        scene="老师动态"
        customStyle={{ paddingTop: size(8) }}
        isReady
      />
    </Screen>
  );
}
