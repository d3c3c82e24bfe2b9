/*
 * Checks the rules behind the lists of questions and technicians: sorting, searching, recognising
 * a whole postal code and choosing the texts of a card. In the sorting tests each entry has a
 * one-letter name, so the expected order can be written as a short string.
 */
import { render, screen } from '@testing-library/react-native';
import type { Professional } from '@/backend';
import { shownQuestions } from '../questions/shownQuestions';
import { isWholeZipCode, sortTechnicians } from '../technicians/rules';
import { TechnicianCard } from '../technicians/TechnicianCard';

// With MOST RECENT, c and e share a date and keep their input order, then comes b. The missing
// date of a and the unreadable one of d go last. The search ignores case, extra spaces and the
// style of the apostrophe, and it finds d by its answer.
test.each([
  ['MOST HELPFUL', '', 'abcde'],
  ['MOST RECENT', '', 'cebad'],
  ['MOST RECENT', 'LEAK', 'cbad'],
  ['MOST HELPFUL', "leak's  seal ", 'd'],
  ['MOST HELPFUL', 'smoke', ''],
] as const)('questions, %s, with "%s": %s', (order, search, expected) => {
  // Sorting a frozen array in place throws, so this also proves that the caller's list is left
  // alone.
  const questions = Object.freeze([
    { name: 'a', question: 'It leaks', answer: null, questionAskedDate: null },
    { name: 'b', question: 'A leak?', answer: null, questionAskedDate: '2020-01-02T00:00:00Z' },
    { name: 'c', question: 'Leaking', answer: null, questionAskedDate: '2021-03-04T00:00:00Z' },
    { name: 'd', question: 'Noisy', answer: 'Check the leak’s seal', questionAskedDate: 'some day' },
    { name: 'e', question: null, answer: null, questionAskedDate: '2021-03-04T00:00:00Z' },
  ]);
  expect(shownQuestions(questions, order, search).map(({ name }) => name)).toEqual([...expected]);
});

// Equal values keep their input order: b stays ahead of d at 4.5 despite having fewer reviews.
// Null goes last in both orders.
test.each([
  ['HIGHEST RATING', 'cbda'],
  ['MOST REVIEWS', 'dabc'],
] as const)('technicians, %s: %s', (order, expected) => {
  const technicians = Object.freeze([
    { name: 'a', rating: null, numReviews: 9 },
    { name: 'b', rating: 4.5, numReviews: 9 },
    { name: 'c', rating: 4.9, numReviews: null },
    { name: 'd', rating: 4.5, numReviews: 100 },
  ]);
  expect(sortTechnicians(technicians, order).map(({ name }) => name)).toEqual([...expected]);
});

test.each([
  ['80302-1234', true],
  ['k1a0b1', true],
  ['8030', false],
  ['80302-1', false],
  ['K1A 0', false],
])('"%s" is a whole code: %s', (text, isWhole) => expect(isWholeZipCode(text)).toBe(isWhole));

test.each([
  [{}, ''],
  [{ quote: { startingCost: 999, costUnit: 'per hour' } }, '$10 per hour'],
  [{ quote: { startingCost: 0, costUnit: 'per hour' } }, 'per hour'],
  [{ quote: { startingCost: 4949, costUnit: null } }, '$49'],
  [{ rating: 4.25, numReviews: 7 }, '4.37 REVIEWS'],
  [{ rating: 0 }, '0.00 REVIEWS'],
  [{ numReviews: 7, similarJobsDone: 3 }, '3 similar jobs done near you'],
  [{ thumbtackUrl: 'https://pros.example/1' }, 'VIEW PROFILE'],
  [{ thumbtackUrl: 'javascript:alert(1)' }, ''],
])('the card of a technician with %j', (fields, texts) => {
  const bare = { businessName: 'Ann', rating: null, numReviews: null, similarJobsDone: null, quote: null };
  render(<TechnicianCard technician={{ ...bare, ...fields } as Professional} />);
  // A string must match the whole text, so an empty expectation proves that the card shows nothing
  // but the name.
  expect(screen.root).toHaveTextContent(`Ann${texts}`);
});
