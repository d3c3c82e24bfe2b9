import { database } from '../store';
import { isSeeded, seed } from '.';

// Usage: npm run seed -- --reset [--household large]. A running backend uses the new data at once.

const args = process.argv.slice(2);
const household = args[args.indexOf('--household') + 1] === 'large' ? 'large' : undefined;

database.refresh();
if (args.includes('--reset')) database.empty();
if (isSeeded()) {
  console.error('There is data already. Add --reset to start over.');
  process.exitCode = 1;
} else {
  seed(household);
  console.log('Ready: sign in as owner@example.test.');
}
