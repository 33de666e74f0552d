/*
 * Shows the shared invitation page in its variant for newcomers.
 */
import { SharePage } from '#/features/invitations/SharePage';

export default function NewbieSharePage() {
  return <SharePage isNewbie />;
}
