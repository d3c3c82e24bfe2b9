import { isKeyword, reader } from 'transit-js';

const jsonReader = reader('json', {
  mapBuilder: {
    init: () => ({}),
    add: (map, key, value) => Object.assign(map, { [isKeyword(key) ? key.name() : String(key)]: value }),
    finalize: map => map,
  },
});

/** Reads Transit JSON: maps become objects with plain keys, dates become dates. Throws on anything else. */
export const readTransit = (text: string): unknown => jsonReader.read(text);
