import { blankAccount, hashPassword } from '../accounts';
import { createHome } from '../homes';
import { groupsOf } from '../household';
import { createItem } from '../items';
import { settings } from '../settings';
import { database, db } from '../store';

export function seed() {
  const passwordHash = hashPassword(settings.seedPassword);
  database.transaction(() => {
    const account = db.accounts.add({
      ...blankAccount,
      email: 'owner@example.test',
      firstName: 'Ada',
      lastName: 'Marlow',
      passwordHash,
      verified: true,
    });
    const home = createHome(
      account,
      { street1: '12 Alder Lane', locality: 'Boulder', region: 'CO', postalCode: '80302', country: 'USA' },
      'Alder Lane',
    );
    const [kitchen, laundry] = groupsOf(home);
    createItem(account, {
      assetGroupId: kitchen!.id,
      manufacturerName: 'Quellbridge',
      modelNumber: 'QRF-2410S',
    });
    createItem(account, { assetGroupId: laundry!.id, manufacturerName: 'Wrenmoor', modelNumber: 'DM4500HG' });
  });
}
