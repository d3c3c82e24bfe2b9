/** The messages that tell the user why a product label could not be read. */
const transcriptionErrorMessages = {
  'transcription-error/no-brand-or-model':
    'The product label photo you submitted appears to only show the serial number. See if there is another label that contains the brand and model number and take a close-up photo of it, or enter those details manually below.',
  'transcription-error/model-series':
    'The product label photo you submitted has a model number that is used for a series of products, not a single model. See if there is another label that contains the specific model number, and if possible the serial number as well, or enter it manually below.',
  'transcription-error/nameplate-conflicting':
    'The product label you submitted is detected as a valid nameplate, but it cannot be matched with certainty. Please enter the brand and model number below.',
  'transcription-error/bad-photo':
    'The product label photo you submitted could not be read. It might have been blurry, too dark or over exposed, might not have contained the entire label, or maybe the label was too small. Please take another close-up photo that is clearly legible, or enter the details manually below.',
  'transcription-error/not-a-nameplate':
    'We could not detect a product label in the photo you submitted. If the item has a product label, please add a close-up photo or enter the brand and model below.',
  'transcription-error/wrong-nameplate':
    "The product label photo you submitted doesn't appear to have the information we need to identify the item.  See if there is another label that contains the brand and model and potentially the serial number and submit a close-up photo of it, or enter it manually below.",
  'transcription-error/model-missing':
    "The product label photo you submitted doesn't appear to contain the model number. See if there is another label that shows the model number and submit a close-up photo of it, or enter it manually below.",
  'transcription-error/missing-brand':
    "The product label photo you submitted doesn't appear to contain the brand name. See if there is another label that shows the brand name and submit a close-up photo of it, or enter it manually below.",
  'transcription-error/no-serial':
    'We identified your item but could not identify the serial number for your item. The serial number helps us be more specific with recall data, and lets us estimate the age of your item which might come in handy with a warranty. If you know the serial number, enter it below.',
  'transcription-error/model-subcomponent':
    'The product label photo you submitted has a model number that is associated with a particular part of component instead of the whole product. This can happen when something is attached to the main item. See if there is another label that contains the primary item model number, and, if possible, the serial number, or enter the model number manually below.',
} as const;

/** The message for each code with which the backend rejects a photo of a label. */
const transcriptionErrorCodes: Partial<Record<string, keyof typeof transcriptionErrorMessages>> = {
  0: 'transcription-error/not-a-nameplate',
  1: 'transcription-error/model-missing',
  2: 'transcription-error/model-missing',
  3: 'transcription-error/no-brand-or-model',
  4: 'transcription-error/no-serial',
  5: 'transcription-error/model-series',
  6: 'transcription-error/wrong-nameplate',
  7: 'transcription-error/model-subcomponent',
  8: 'transcription-error/model-subcomponent',
  10: 'transcription-error/not-a-nameplate',
  11: 'transcription-error/not-a-nameplate',
  12: 'transcription-error/bad-photo',
  N2: 'transcription-error/not-a-nameplate',
  N3: 'transcription-error/wrong-nameplate',
  N4: 'transcription-error/bad-photo',
  N5: 'transcription-error/missing-brand',
  N6: 'transcription-error/model-missing',
  N7: 'transcription-error/model-series',
  N8: 'transcription-error/model-subcomponent',
  N9: 'transcription-error/no-brand-or-model',
  N10: 'transcription-error/nameplate-conflicting',
};

/**
 * Finds the message in two steps, from code to reason and from reason to text, because several
 * codes share a reason: 1, 2 and N6 all lead to the text about a missing model number. The result
 * is undefined when there is no code or the table does not list it, as with 9, so callers need to
 * handle a rejection without a message. A new code for a known reason needs only a new entry in
 * the code table.
 */
export const rejectionMessage = (rejectionCode: string | number | null | undefined) => {
  // The code may arrive as a number or a string, and `String` turns both 3 and '3' into the key
  // '3'. Null and undefined become 'null' and 'undefined', which are not in the table, so they
  // need no check of their own. Do not replace this with a test for a truthy code: 0 is a real
  // code, and its message would be lost. The match is exact, so 'N2' is found but 'n2' is not.
  const reason = transcriptionErrorCodes[String(rejectionCode)];
  // An unlisted code leaves `reason` undefined, and `&&` passes that on instead of using it as a
  // key. For a listed code the message exists, since the table's type allows only keys of the
  // messages as reasons. For example, 12 gives 'transcription-error/bad-photo', and then the text
  // that asks for another close-up photo.
  return reason && transcriptionErrorMessages[reason];
};
