/**
 * The kinds of item that have a help center, by the uuid of their tag. The names appear in texts such
 * as "Time for a new oven?".
 */
const helpCenterKinds: Partial<Record<string, string>> = {
  '579aba41-32a7-4898-8199-025ea716a741': 'refrigerator',
  '579aba41-13af-49e5-a47e-7f3c4f15e43f': 'dishwasher',
  '583c99ea-686a-4066-9ca3-76c7affb73ed': 'clothes dryer',
  '579aba41-03bb-4601-aaba-87a236a665fe': 'furnace',
  '5e286f66-eb1b-4650-a157-e0c7a074f2e0': 'HVAC',
  '579aba44-b13f-431f-a44b-c7e31229e4c9': 'microwave',
  '579aba41-3b0a-4ed8-a4cc-9641bf980794': 'exhaust hood',
  '579aba41-f316-4c65-9105-ad6c4ed80d1a': 'oven',
  '583c99ea-6cc7-41df-b35c-7d425aa60a2d': 'washing machine',
  '579aba41-21b3-4acd-9715-f3ba11b5777d': 'air conditioner',
  '583c99ea-34f8-4a68-a807-53e33e56e495': 'washer-dryer combo',
  '61d4d401-91c8-4f10-a1af-72cddd77d546': 'air exchanger',
  '579aba3e-eb78-410c-82c2-01f874cc6f2f': 'equipment & system',
  '5f923843-3716-4a33-9ee1-12103df466ec': 'heat recovery ventilator (HRV)',
  '579aba41-663f-4a94-8e80-29499f7a82ae': 'range',
};

export const helpCenterTagName = (tagUuid: string | null | undefined) => helpCenterKinds[tagUuid ?? ''];

/** Whether the user can get help with the item, from its manufacturer or from the help center. */
export const itemHelpAvailable = (item: {
  model?: { manufacturerSupportPhone?: string | null; manufacturerSupportWebsite?: string | null } | null;
  assetHelpCenterAvailable?: boolean | null;
  tag?: { uuid?: string | null } | null;
}): boolean =>
  Boolean(
    item.model?.manufacturerSupportPhone ||
      item.model?.manufacturerSupportWebsite ||
      item.assetHelpCenterAvailable ||
      helpCenterTagName(item.tag?.uuid),
  );
