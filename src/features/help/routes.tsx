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

/** The header for asking other owners a question. Its close button closes all steps that are open. */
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
  // This screen sends a text that it does not show, so a web address must not open it.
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
