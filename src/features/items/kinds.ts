/**
 * The items that the app suggests for each kind of group. Each key is the uuid of a tag (a kind of item, such
 * as "Dryer"), and each value is the key of a picture.
 */
export const suggestedItemsByGroup = {
  'group/pool': {
    '579aba44-c262-406d-98be-760c654000cb': 'item/pool-pump',
    '579aba44-cd65-402a-9068-89d8b09e7b40': 'item/pool-filter',
  },
  'group/laundry': {
    '583c99ea-6cc7-41df-b35c-7d425aa60a2d': 'item/washer',
    '583c99ea-686a-4066-9ca3-76c7affb73ed': 'item/dryer',
    '579aba44-4ab6-4e4e-9f20-ee92010f18ad': 'item/vacuum-cleaner',
  },
  'group/kitchen': {
    '579aba41-32a7-4898-8199-025ea716a741': 'item/refrigerator',
    '579aba41-663f-4a94-8e80-29499f7a82ae': 'item/stove',
    '579aba41-13af-49e5-a47e-7f3c4f15e43f': 'item/dishwasher',
    '579aba41-6919-4790-9898-270a17a55574': 'item/coffee-maker',
    '579aba41-285d-417f-9e4b-c5ef96fef07e': 'item/garbage-disposal',
    '579aba44-b13f-431f-a44b-c7e31229e4c9': 'item/microwave',
    '579aba44-ed9a-4660-b118-af009531676c': 'item/blender',
  },
  'group/mechanical': {
    '579aba41-f860-43e0-9762-596ef8e3b1e6': 'item/water-heater',
    '579aba41-21b3-4acd-9715-f3ba11b5777d': 'item/air-conditioner',
    '579aba41-03bb-4601-aaba-87a236a665fe': 'item/furnace',
  },
  'group/personal-inventory': {
    '579aba61-52d7-4cda-ab53-66b6a4a0d216': 'item/art',
    '579aba67-1f37-4ca9-bba3-1eac8de8237b': 'item/musical-instrument',
    '579aba66-e0a8-4e1c-b211-d91a87fe2692': 'item/watch',
    '579aba66-2d7f-40d3-bebf-72330714f543': 'item/jewelry',
  },
  'group/building-finishes': {
    '579aba44-8018-43d9-aa88-89f372dac36a': 'item/paint',
  },
  'group/office': {
    '579aba41-2b97-463e-84a8-db23256c6fc6': 'item/laptop',
    '579aba41-2936-4442-b2eb-740c6ca0c50b': 'item/computer-monitor',
    '579aba41-7a29-4837-a4c0-e669b51871a8': 'item/printer',
  },
  'group/electronics': {
    '579aba41-cdee-4acf-9205-f5683e2e5d3b': 'item/television',
    '579aba47-af84-4ec6-b35c-bd67d821f1f8': 'item/stereo',
    '579aba41-c81b-42b6-8a05-b47f085c4669': 'item/phone',
    '579aba41-b225-4cb3-b4d7-fa40c9213eae': 'item/camera',
  },
  'group/power-tools': {
    '579aba41-623f-4ed6-86a0-b17241fee085': 'item/air-compressor',
    '579aba41-7420-4931-ba2b-74905addbe4f': 'item/power-drill',
    '5da54f8b-3142-46c9-b3b3-e1c8f379c873': 'item/generator',
    '579aba41-06d4-4406-a08e-55be5cb0feea': 'item/nailgun',
    '579aba44-32d1-4010-81da-bc1d7f0c0847': 'item/power-saw',
    '579aba41-83ff-416a-8342-5a77242a6234': 'item/pressure-washer',
  },
  'group/everything-else': {
    '579aba60-b42f-413f-b700-f67889393cb9': 'item/stroller',
    '579aba41-e06e-458b-925e-def876120a1a': 'item/baby-monitor',
  },
  'group/garage': {
    '579aba41-1e45-4c2a-ab88-e891fe71923b': 'item/lawn-mower',
    '583c99ea-b2dc-4a15-ba62-731959666860': 'item/lawn-tractor',
    '579aba3e-fc50-4b28-9725-7380ae98290e': 'item/power-tools',
    '5859fdf2-b7a0-47d6-9120-bab45a1c182d': 'item/sporting-goods',
    '579aba41-525e-49b9-8371-f3bef0e488b9': 'item/garage-door-opener',
    '579aba68-2f0e-4703-9710-17cc598758b8': 'item/bicycle',
  },
  // The app never recognises a group as this kind, so these items are never suggested. They are listed only
  // for their pictures.
  'group/lawn-garden': {
    '579aba41-ab90-4357-9a4e-8541458290f3': 'item/lawn-trimmer',
    '579aba41-b066-4573-a68a-4e8a6c416a05': 'item/chainsaw',
    '579aba41-2238-40cc-9be7-caf534a205ab': 'item/leaf-blower',
    '579aba41-7556-4129-ab77-3281e01fca94': 'item/snowblower',
  },
  'group/plants-trees': {
    '579aba44-281f-4d70-bcb2-e0aad354af66': 'item/fruit-tree',
  },
  'group/living-room': {
    '579aba65-914f-4065-b830-945b8f05e104': 'item/sofa',
    '579aba65-8046-4279-8ea1-8c8429331f5a': 'item/recliner',
    '579aba65-9230-40f0-80c2-acb31718264b': 'item/ottoman',
    '579aba63-656a-4e62-ad26-c6f97227168b': 'item/coffee-table',
  },
} as const satisfies Record<`group/${string}`, Record<string, `item/${string}`>>;

type Suggestions = typeof suggestedItemsByGroup;
/** The kind of an item, which is also the key of its picture. */
type ItemKind = {
  [Group in keyof Suggestions]: Suggestions[Group][keyof Suggestions[Group]];
}[keyof Suggestions];
export type SuggestedItems = Readonly<Partial<Record<string, ItemKind>>>;

const kindByTag: SuggestedItems = Object.assign({}, ...Object.values(suggestedItemsByGroup));
/** The picture for an item that has no picture of its own. Some answers give the tag's uuid as `id`. */
export const pictureNameOfTag = (tag: { id?: string | null; uuid?: string | null } | null | undefined) =>
  kindByTag[tag?.id ?? ''] ?? kindByTag[tag?.uuid ?? ''];
