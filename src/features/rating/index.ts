export { goFeedback, onAppValuation } from './actions';
export { EvaluateProvider, EvaluateType, useEvaluate } from './EvaluateProvider';
export { plea, ScoreModal } from './ScoreModal';
