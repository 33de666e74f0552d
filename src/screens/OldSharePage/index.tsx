/*
 * Shows the shared invitation page in its default variant.
 */
import { SharePage } from '#/features/invitations/SharePage';

export default function OldSharePage() {
  return <SharePage />;
}
