/*
 * Shows one healer on the shared card: the parent gets the whole record back on a talk tap, with
 * the fixed origin 'master', which handleCueClick takes to report this entry by nickname.
 */
import { memo } from 'react';
import type { MasterInfo } from '#/api/masters';
import { MasterCard } from '#/features/counsellors/MasterCard';
import { Text } from '#/ui/Text';

interface Props {
  masterObj: MasterInfo;
  onConfide: (master: MasterInfo, name: 'master') => void;
}

export const HealerContainer = memo(({ masterObj, onConfide }: Props) => (
  <MasterCard
    master={masterObj}
    onlineText="24小时在线"
    figures={
      <Text>
        <Text number>{masterObj.numberOfPeople}</Text> 人聊过 · 评分{' '}
        <Text number>{masterObj.score}</Text>
      </Text>
    }
    onTalk={() => onConfide(masterObj, 'master')}
  />
));
