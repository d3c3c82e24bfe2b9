/*
 * Builds homes, groups, items and files in nested loops, with models from the catalogue. Choices
 * depend on loop positions and not on chance, so the same catalogue gives the same products and
 * names.
 */
import { models } from '../catalogue';
import { createGroup } from '../groups';
import { createHome } from '../homes';
import { groupsOf } from '../household';
import type { Account } from '../store';
import { plantFile, plantItem } from './plant';

const [homes, groupsPerHome, itemsPerGroup, filesPerItem] = [5, 40, 25, 4];
const rooms = ['Bedroom', 'Bathroom', 'Closet', 'Basement', 'Dining Room', 'Patio', 'Nursery'];

/** Creates a household for measuring the app's speed: 5 homes, 200 groups, 5,000 items and 20,000 files. */
export function buildLargeHousehold(owner: Account) {
  for (let homeIndex = 0; homeIndex < homes; homeIndex += 1) {
    const home = createHome(
      owner,
      { locality: 'Boulder', region: 'CO', postalCode: '80302' },
      `House ${homeIndex + 1}`,
    );
    // Tops up to 40 and counts the groups that `createHome` may have made. With 10 groups present,
    // the next is "Basement 2": room 10 % 7 = 3, number 10 / 7 rounded up.
    while (groupsOf(home).length < groupsPerHome) {
      const count = groupsOf(home).length;
      createGroup(home, `${rooms[count % rooms.length]} ${Math.ceil(count / rooms.length)}`);
    }
    for (const [groupIndex, group] of groupsOf(home).entries()) {
      for (let index = 0; index < itemsPerGroup; index += 1) {
        // The factors shift the starting model per home and group: home 1, group 2, item 3 takes
        // entry 48, wrapped to the catalogue's length.
        const model = models[(homeIndex * 31 + groupIndex * 7 + index) % models.length];
        if (!model) continue;
        const item = plantItem(group, {
          product: `${model.manufacturer.name} ${model.number}`,
          nickname: `${model.tag.name} ${groupIndex + 1}-${index + 1}`,
          yearsOld: index % 12,
        });
        for (let file = 0; file < filesPerItem; file += 1) {
          plantFile(
            item,
            file % 2 ? 'receipt' : 'image',
            file % 2 ? 'receipt-harbor' : model.tag.kind.key,
            `File ${file + 1}`,
          );
        }
      }
    }
  }
}
