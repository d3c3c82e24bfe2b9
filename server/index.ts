import { backend } from './backend';
import { seed } from './seed';
import { settings } from './settings';
import { database } from './store';

database.refresh();
if (database.isEmpty()) seed();

backend.listen(settings.port, () => {
  console.log(`The ${settings.edition} backend listens on http://localhost:${settings.port}`);
});

for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(0));
