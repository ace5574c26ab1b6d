import type { CategoryType } from '@/funds/lists/category';
import type { DrawingName } from '@/ui/illustrations/Drawing';

interface AnswerOption {
  optionName: string;
  optionPoints: number;
}

interface Question {
  questionText: string;
  options: readonly AnswerOption[];
}

const option = (optionName: string, optionPoints: number): AnswerOption => ({ optionName, optionPoints });

/** The first page is an introduction without a question. */
export const QUESTIONS: readonly Question[] = [
  {
    questionText: 'Answer a few simple questions and we will recommend right mutual funds to you!',
    options: [],
  },
  {
    questionText: 'As per your experience with mutual funds, you are most likely a',
    options: [option('Beginner', 1), option('Average', 2), option('Champion', 2)],
  },
  {
    questionText: 'What are your expectations from investments?',
    options: [option('Regular income with safety', 1), option('High income with some risk', 2)],
  },
  {
    questionText: 'How long do you want to invest for?',
    options: [option('0-1 year', 1), option('1-3 years', 2), option('3+ years', 4)],
  },
  {
    questionText: 'If there is a loss of 15% in your investments what would you do?',
    options: [option('Buy more', 4), option('Sell some immediately', 2), option('Do nothing', 4)],
  },
];

export const QUESTION_DRAWINGS: readonly DrawingName[] = [
  'no-orders',
  'no-holdings',
  'whats-a-mutual-fund',
  'no-sips',
  'a-falling-value',
];

/** The index of the chosen option on each page; -1 for none. */
export type Answers = readonly number[];

export const NO_ANSWERS: Answers = QUESTIONS.map(() => -1);

export const answerOf = (answers: Answers, page: number) => QUESTIONS[page]?.options[answers[page] ?? -1];

export const calculateTotalScore = (answers: Answers) =>
  QUESTIONS.reduce((sum, _, page) => sum + (answerOf(answers, page)?.optionPoints ?? 0), 0);

const fundsOf = (category: string, detail: string): CategoryType => ({
  title: `${category} Funds`,
  detail,
  category,
  subCategories: [],
});

/** The type of funds that is recommended for a score. */
export function recommendedFor(score: number): CategoryType {
  if (score < 5) return fundsOf('Debt', 'Invest in low risk corporate or govt. bonds');
  if (score < 10) return fundsOf('Hybrid', 'Diversify by investing in both debt and equity');
  return fundsOf('Equity', 'Invest in top companies and get good returns');
}
