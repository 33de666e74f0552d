/*
 * Shows the community square under a status bar with dark content.
 */
import { StatusBar } from 'react-native';
import { SquareScreen } from '#/features/community/square/SquareScreen';

export default function CommunityList() {
  return (
    <>
      <StatusBar barStyle="dark-content" />
      <SquareScreen />
    </>
  );
}
