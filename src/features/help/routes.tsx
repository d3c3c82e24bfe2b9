import { logScreenView } from '@/device/analytics';
import { goBack, type Routes } from '@/routes';
import { CloseButton } from '@/ui';
import { ItemHelpScreen } from './ItemHelpScreen';
import { AskOwnersReplyEmailScreen } from './owners/AskOwnersReplyEmailScreen';
import { AskOwnersScreen } from './owners/AskOwnersScreen';
import { OwnersQuestionSentScreen } from './owners/OwnersQuestionSentScreen';
import { ProblemsScreen } from './ProblemsScreen';
import { AskExpertScreen } from './questions/AskExpertScreen';
import { QuestionScreen } from './questions/QuestionScreen';
import { QuestionsScreen } from './questions/QuestionsScreen';
import { TechniciansScreen } from './technicians/TechniciansScreen';

/** The header of the screens for a question to other owners. The close button closes all of these screens. */
const ownersHeader = (openSteps: number) => ({
  title: 'ASK A QUESTION',
  right: <CloseButton accessibilityLabel="close-asset-question" onPress={() => goBack(openSteps)} />,
});

export const helpRoutes = {
  'asset-help-center': { screen: () => ItemHelpScreen, header: 'GET HELP' },
  'asset-help-center-guides': { screen: () => ProblemsScreen, header: 'GET HELP' },
  'asset-help-center-questions': { screen: () => QuestionsScreen, header: 'QUESTIONS & ANSWERS' },
  'asset-help-center-question': { screen: () => QuestionScreen, header: 'QUESTIONS & ANSWERS' },
  'asset-help-center-ask-question': {
    screen: () => AskExpertScreen,
    header: 'ASK AN EXPERT',
    onEnter: () => logScreenView('ask_question'),
  },
  'asset-help-center-thumbtack': { screen: () => TechniciansScreen, header: 'SCHEDULE A REPAIR VISIT' },
  'asset-question': { screen: () => AskOwnersScreen, header: ownersHeader(1) },
  // This screen sends the question in its parameters without showing it. A web address could contain any
  // question, so it must not open this screen.
  'asset-question-email': {
    screen: () => AskOwnersReplyEmailScreen,
    header: ownersHeader(2),
    byAddress: false,
  },
  'asset-question-result': {
    screen: () => OwnersQuestionSentScreen,
    header: { ...ownersHeader(1), left: null },
    byAddress: false,
  },
} satisfies Routes;
