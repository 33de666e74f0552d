import { ReadingScreen } from '#/features/conversation/reading/ReadingScreen';
import { birthdaySetup } from '#/features/conversation/reading/setup';

/** The same conversation, always with one master and in the warm look. Only links lead here. */
export default function BirthdaySession() {
  return <ReadingScreen setupOf={birthdaySetup} />;
}
