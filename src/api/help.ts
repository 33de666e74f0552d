import { get, type Id, post } from './calls';

export interface FaqQuestion {
  questionId: Id;
  question: string;
}

export interface FaqCategory {
  questionType: number;
  description: string;
  faqQuestions?: FaqQuestion[] | null;
}

export const queryFaq = () => get<FaqCategory[] | null>('/lumi-server/customer/faq');

export const queryFaqOfType = (questionType: number) =>
  get<FaqQuestion[] | null>('/lumi-server/customer/faq/type', { questionType });

export interface FaqDetail {
  question?: string | null;
  answer?: string | null;
  images?: string[] | null;
}

export const queryFaqDetail = (questionId?: Id) =>
  get<FaqDetail | null>('/lumi-server/customer/faq/detail', { questionId });

/** Either id may be 0, which is none. */
export interface ServiceAccountInfo {
  yxUserId?: Id | null;
  userId?: Id | null;
}

export const queryServiceAccount = () =>
  get<ServiceAccountInfo | null>('/lumi-server/customer/info');

/** Lets this agent greet the user in their chat. */
export const askForGreeting = (customerId: Id) =>
  get('/lumi-im/msg/customer-greet', { customerId }, { quiet: true });

export interface SuggestionRequest {
  content: string;
  picList: string[];
  contactInfo: string;
}

export const submitSuggestion = (suggestion: SuggestionRequest) =>
  post('/lumi-server/customer/suggest', suggestion);

export interface Feedback {
  content: string;
  contactInfo: string;
  pictureList: string[];
}

export const submitFeedback = (feedback: Feedback) =>
  post('/lumi-server/feedback/submit', feedback);
