import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import type { Id } from '#/api/calls';
import { useAnswerAudio } from '#/features/questions/audio/useAnswerAudio';
import { roomManager } from '#/features/room/roomManager';
import { UserScreen } from './customer/UserScreen';
import { TeacherScreen } from './teacher/TeacherScreen';

interface Params {
  questionId?: Id;
  undirectedId?: Id | null;
  /** 1: the list of questions is the page below. */
  isBack?: number | string;
}

/** One paid question: a counsellor answers it here, anybody else reads the answers. */
export default function QuestionAndAnswerDetail() {
  const { params = {} } = useRoute<RouteProp<{ QuestionAndAnswerDetail?: Params }>>();
  const { questionId = '', undirectedId, isBack } = params;
  const [isCounsellor] = useState(() => roomManager.identityIsTeacher());
  useAnswerAudio(isCounsellor);

  if (isCounsellor) return <TeacherScreen questionId={questionId} />;
  return (
    <UserScreen questionId={questionId} undirectedId={undirectedId} isBack={Number(isBack) === 1} />
  );
}
