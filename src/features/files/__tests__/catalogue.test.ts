/*
 * Checks which catalogue files an item gets from its model and its tag, which shop links are
 * rewritten for the shopping app, and which link of a part is used.
 */
import { asId } from '@/lib/ids';
import { catalogueFiles } from '../catalogue';
import { shopLinkOf, shoppingAppLink } from '../shopLink';

const holder = (...ids: string[]) => ({ contents: ids.map(id => ({ id: asId(id) })) });
const tag = holder('video', 'guide');

// In the first row, 'video' and 'guide' belong both to the item's tag and to a tag of the model,
// so they follow 'manual'. In the second, the two tags share no id, so only 'manual' remains.
test.each([
  ['a model of its kind', { ...holder('manual'), tags: [holder('video', 'guide')] }, 'manual,video,guide'],
  ['a model of another kind', { ...holder('manual'), tags: [holder('other')] }, 'manual'],
  ['a model without files', { ...holder(), tags: [holder('other')] }, 'video,guide'],
  ['no model', null, 'video,guide'],
])('the catalogue files of an item with %s', (_, model, ids) => {
  const files = catalogueFiles({ model, tag });
  expect(files.map(({ id }) => id).join()).toBe(ids);
});

test.each([
  [
    'https://www.amazon.com/dp/1?from=https://a.test',
    'com.amazon.mobile.shopping.web://www.amazon.com/dp/1?from=https://a.test',
  ],
  ['http://amazon.co.uk', 'com.amazon.mobile.shopping.web://amazon.co.uk'],
  ['https://parts.test/amazon.com/', undefined],
  ['https://amazon.com.parts.test/', undefined],
])('the link %s opens in the shopping app only if it belongs to the shop', (link, inApp) => {
  expect(shoppingAppLink(link)).toBe(inApp);
});

test('a part links to its first shop, else to its own page, and only to web pages', () => {
  expect(shopLinkOf({ retailLinks: [{ link: 'https://a.test' }], link: 'https://b.test' })).toBe(
    'https://a.test',
  );
  // An empty list of shops counts the same as none.
  expect(shopLinkOf({ retailLinks: [], link: 'https://b.test' })).toBe('https://b.test');
  expect(shopLinkOf({ link: 'javascript:alert(1)' })).toBeUndefined();
});
