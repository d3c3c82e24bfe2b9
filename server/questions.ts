/*
 * Stores questions under running numbers, records their answers and notifies the askers. Until a
 * question has an answer, questionsAbout and readQuestion show it to its asker only. The seen flag
 * connects the last steps: hasUnreadReply looks for answered questions without it, and
 * readQuestion sets it.
 */
import { type Model, modelOf, productsOf } from './catalogue';
import { now } from './clock';
import { notifyOfAnswer } from './notifications';
import { notFound, Refusal } from './refusal';
import { findAuthorized } from './rights';
import { type Account, db, type Item, type Question } from './store';

/**
 * Continues after the highest number in use. The start value 1000 makes 1001 the first number in
 * an empty table.
 */
const nextNumber = () => db.questions.all().reduce((last, { number }) => Math.max(last, number), 1000) + 1;

export const blankQuestion = {
  item: null,
  account: null,
  userName: null,
  answer: null,
  answeredAt: null,
  votes: 0,
  products: [],
  seen: false,
} satisfies Partial<Question>;

export function askQuestion(
  account: Account,
  {
    text,
    itemId,
    modelUuid,
    userName,
  }: { text: string; itemId?: string; modelUuid?: string | null; userName?: string | null },
): Question {
  if (!text.trim()) throw new Refusal(400, 'Please enter your question');
  // The right to read is enough, so a member who may not change the home can still ask about its
  // items.
  const item = itemId ? findAuthorized(account, db.items, itemId, 'read') : undefined;
  // A given modelUuid wins over the item's model. If modelOf finds nothing, null is stored instead
  // of the unknown uuid.
  return db.questions.add({
    ...blankQuestion,
    number: nextNumber(),
    model: modelOf(modelUuid ?? item?.model ?? null)?.uuid ?? null,
    item: item?.uuid ?? null,
    account: account.uuid,
    userName: userName ?? account.firstName,
    text: text.trim(),
  });
}

export function answerQuestion(question: Question, answer: string): Question {
  const answered = db.questions.change(question, { answer, answeredAt: now().toISOString() });
  // A question can be without an account, and then nobody is notified.
  const asker = db.accounts.get(question.account);
  if (asker) notifyOfAnswer(asker, answered);
  return answered;
}

/**
 * Finds the questions about a model, the most helpful first. Questions without an answer are included only if
 * the user asked them.
 */
export const questionsAbout = (account: Account, modelUuid: string) =>
  db.questions
    .where('model', modelUuid)
    .filter(question => question.answer || question.account === account.uuid)
    .sort((one, other) => other.votes - one.votes);

/**
 * Finds a question by its number. If it is the user's own, its answer is marked as seen, so that the item no
 * longer counts as having an unread reply.
 */
export function readQuestion(account: Account, number: number): Question {
  const [question] = db.questions.where('number', number);
  // Somebody else's unanswered question gives the same error as a number that does not exist.
  if (!question || !(question.answer || question.account === account.uuid)) throw notFound();
  return question.account === account.uuid && question.answer && !question.seen
    ? db.questions.change(question, { seen: true })
    : question;
}

export function vote(number: number, type: 'up' | 'down') {
  const [question] = db.questions.where('number', number);
  if (!question) throw notFound();
  // The total can fall below zero. questionAnswer shows its helpful text only from one vote up.
  db.questions.change(question, { votes: question.votes + (type === 'up' ? 1 : -1) });
}

/**
 * Compares the asker as well, so a reply to one member does not count as unread for others in the
 * home.
 */
export const hasUnreadReply = (account: Account, item: Item) =>
  db.questions
    .where('item', item.uuid)
    .some(({ account: asker, answer, seen }) => asker === account.uuid && answer && !seen);

/**
 * UTC keeps the day independent of the server's time zone: a question asked at 23:30 UTC does not
 * move to the next day on a server further east. Null stays null while there is no answer.
 */
const dateText = (date: string | null) =>
  date &&
  new Date(date).toLocaleDateString('en-US', {
    month: 'short',
    day: 'numeric',
    year: 'numeric',
    timeZone: 'UTC',
  });

/** Formats a question and its answer for the app. */
export function questionAnswer(question: Question, account: Account, base: string) {
  const model = modelOf(question.model) as Model | undefined;
  // Filters the products of the model's kind, so a uuid in question.products that is not among
  // them is dropped, and a question without a model shows no products.
  const products = model ? productsOf(model.tag).filter(({ uuid }) => question.products.includes(uuid)) : [];
  return {
    questionID: question.number,
    question: question.text,
    answer: question.answer,
    additionalLinks: [],
    customerName: question.userName,
    displayName: question.userName,
    displayQuestionAskedDate: dateText(question.createdAt),
    displayQuestionAnsweredDate: dateText(question.answeredAt),
    displayRating: question.votes > 0 ? `${question.votes} people found this helpful` : '',
    askedByCurrentUser: question.account === account.uuid,
    modelNum: model?.number,
    questionAskedDate: question.createdAt,
    questionAnsweredDate: question.answeredAt,
    rating: question.votes,
    videos: [],
    products: products.map(product => ({
      rendoID: product.id.replace(/\D/g, '').slice(0, 7),
      name: product.name,
      images: [{ id: product.id, publicLink: `${base}/pictures/part.jpg` }],
      retailLinks: [{ retailer: 'Amazon', link: `${base}/shop/${product.uuid}` }],
    })),
  };
}
