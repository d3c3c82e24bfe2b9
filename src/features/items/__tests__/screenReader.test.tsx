import { render, screen } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { BackButton, IconButton, TextField } from '@/ui';
import { AddItemTile } from '../cards/AddItemTile';
import { AssetCard } from '../cards/AssetCard';

// This test needs the phones' version of this module. By default, tests use the browser's.
jest.mock('@/ui/labelProps.web', () => jest.requireActual('@/ui/labelProps.ts'));

/** Imitates a phone's screen reader: it reads the label of a view, or if there is none, the views inside. */
const spoken = (view: ReactTestInstance | string): string[] => {
  if (typeof view === 'string') return [view];
  const label = typeof view.type === 'string' && view.props.accessibilityLabel;
  return label ? [label] : view.children.flatMap(spoken);
};

const washer = { nickname: 'Washing Machine', manufacturerName: 'Wrenmoor' };
const recalled = { ...washer, recalls: [{ status: 'notified' }] };
const dueCard = 'PAST DUE-card-0942364a-a912-4565-9dfe-352cff517d32';

test.each([
  ['item', 'Washing Machine, Wrenmoor', <AssetCard key="" item={washer} accessibilityLabel="item" />],
  [
    'item',
    'Recalled, Washing Machine, Wrenmoor',
    <AssetCard key="" item={recalled} accessibilityLabel="item" />,
  ],
  ['nav-back-button', 'Back', <BackButton key="" />],
  ['form-done', 'Done', <IconButton key="" icon="done" accessibilityLabel="form-done" />],
  [dueCard, 'Washing Machine, Wrenmoor', <AssetCard key="" item={washer} accessibilityLabel={dueCard} />],
  ['skip-Printer', 'Skip Printer', <AddItemTile key="" params={{ tagName: 'Printer' }} deletable />],
  ['brand-input', 'Brand', <TextField key="" label="Brand" accessibilityLabel="brand-input" />],
])('on phones %s is read as "%s"', (name, words, control) => {
  render(control);
  expect(spoken(screen.getByTestId(name)).join(', ')).toBe(words);
});
