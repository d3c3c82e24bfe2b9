import { logScreenView } from '@/device/analytics';
import { goBack, type Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { HelpCenterScreen } from './HelpCenterScreen';
import { OwnersEmailScreen } from './owners/OwnersEmailScreen';
import { OwnersQuestionScreen } from './owners/OwnersQuestionScreen';
import { OwnersResultScreen } from './owners/OwnersResultScreen';
import { ProblemsScreen } from './ProblemsScreen';
import { AskScreen } from './questions/AskScreen';
import { QuestionScreen } from './questions/QuestionScreen';
import { QuestionsScreen } from './questions/QuestionsScreen';
import { TechniciansScreen } from './technicians/TechniciansScreen';

/** The cross leads back to where the question to other owners began. */
const ownersHeader = (openSteps: number) => ({
  title: 'ASK A QUESTION',
  right: <CloseButton accessibilityLabel="close-asset-question" onPress={() => goBack(openSteps)} />,
});

export const helpRoutes = {
  'asset-help-center': { screen: () => HelpCenterScreen, header: 'GET HELP' },
  'asset-help-center-guides': { screen: () => ProblemsScreen, header: 'GET HELP' },
  'asset-help-center-questions': { screen: () => QuestionsScreen, header: 'QUESTIONS & ANSWERS' },
  'asset-help-center-question': { screen: () => QuestionScreen, header: 'QUESTIONS & ANSWERS' },
  'asset-help-center-ask-question': {
    screen: () => AskScreen,
    header: 'ASK AN EXPERT',
    onEnter: () => logScreenView('ask_question'),
  },
  'asset-help-center-thumbtack': { screen: () => TechniciansScreen, header: 'SCHEDULE A REPAIR VISIT' },
  'asset-question': { screen: () => OwnersQuestionScreen, header: ownersHeader(1) },
  // It sends a text that it does not show.
  'asset-question-email': { screen: () => OwnersEmailScreen, header: ownersHeader(2), byAddress: false },
  'asset-question-result': {
    screen: () => OwnersResultScreen,
    header: { ...ownersHeader(1), left: null },
    byAddress: false,
  },
} satisfies Routes;
