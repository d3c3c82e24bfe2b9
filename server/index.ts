import type { AddressInfo } from 'node:net';
import { backend } from './backend';
import { seed } from './seed';
import { settings } from './settings';
import { database } from './store';

// Two backends may start with the same empty folder. The transaction lets only the first one seed it.
database.transaction(() => {
  if (database.isEmpty()) seed();
});

backend.listen(settings.port, () => {
  const { port } = backend.address() as AddressInfo;
  console.log(`The ${settings.edition} backend listens on http://localhost:${port}`);
});

for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => process.exit(0));
