import { isKeyword, reader } from 'transit-js';

const jsonReader = reader('json', {
  mapBuilder: {
    init: () => ({}),
    add: (map, key, value) => Object.assign(map, { [isKeyword(key) ? key.name() : String(key)]: value }),
    finalize: map => map,
  },
});

/** Reads Transit JSON into plain objects and `Date` objects. Throws if the text is not JSON. */
export const readTransit = (text: string): unknown => jsonReader.read(text);
