import type { QuestionData } from '#/features/questions/record';
import type { FollowUpTarget } from './FollowUpQuestionForm';

/** What the cards of the answers need of the page they stand on. */
export interface QuestionPage extends QuestionData {
  consultType: number;
  /** The list of questions is the page below. */
  isBack: boolean;
  fetchDetail(): Promise<void>;
  /** Opens the form of the free follow-up. */
  onFollowUp(target: FollowUpTarget): void;
}
