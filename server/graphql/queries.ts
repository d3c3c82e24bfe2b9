/*
 * Answers the read side of the schema. Records are found through `findEntity`, which tries the
 * catalogue first and then the store, where it checks the account's rights; the other queries
 * mostly hand their arguments to a search or lookup function and fill in defaults.
 */
import { accountByEmail } from '../accounts';
import { findEntry, findModel, modelOf, searchManufacturers, searchModels, searchTags } from '../catalogue';
import { citiesAt, professionalsNear } from '../places';
import { questionAnswer, questionsAbout, readQuestion } from '../questions';
import { notFound } from '../refusal';
import { mayRead } from '../rights';
import { type Account, database, db, type Item } from '../store';
import { findTask } from '../tasks';
import type { Context } from './context';

/**
 * Finds a record by its id or uuid. Everybody may read the catalogue, but only the members of a home may read
 * the records of the home.
 */
function findEntity(account: Account, idOrUuid: string) {
  const entry = findEntry(idOrUuid);
  if (entry) return entry;
  const row = database.find(idOrUuid);
  // Users may read their own account record without the check for membership of a home.
  if (row?.uuid === account.uuid) return row;
  // An unknown id and a record that the account may not read give the same error, so the answer
  // does not reveal which ids exist.
  if (!row || !mayRead(account, row)) throw notFound();
  return row;
}

export const queries = {
  me: (_: unknown, _args: unknown, { account }: Context) => account,

  entity: (_: unknown, { id }: { id: string }, { account }: Context) => findEntity(account, id),
  lookupEntity: (
    _: unknown,
    { uuid, typeName }: { uuid: string; typeName: string },
    { account }: Context,
  ) => {
    const entity = findEntity(account, uuid);
    // A uuid of another type counts as not found: an item's uuid with the type name "Model" is
    // refused like an unknown one.
    if (entity.__typename !== typeName) throw notFound();
    return entity;
  },
  lookupTask: (_: unknown, args: { taskUuid: string; scopeUuid: string }, { account }: Context) =>
    findTask(account, args.taskUuid, args.scopeUuid),
  // The uuid takes precedence. The manufacturer and model number are tried if it is missing or
  // leads to no model.
  lookupModel: (_: unknown, args: { uuid?: string; manufacturerName?: string; modelNumber?: string }) =>
    modelOf(args.uuid ?? null) ?? findModel(args.manufacturerName, args.modelNumber) ?? null,

  search: (_: unknown, { term, types }: { term: string; types?: string[] }) => {
    // Without `types`, both kinds are searched. A list that names neither, such as ["Model"],
    // gives an empty result and no error.
    const wants = (type: string) => !types || types.includes(type);
    return [
      ...(wants('Manufacturer') ? searchManufacturers(term) : []),
      ...(wants('Tag') ? searchTags(term) : []),
    ].map(entity => ({ value: entity.name, entity }));
  },
  searchModels: (_: unknown, args: { manufacturerName?: string; modelNumber?: string; limit?: number }) =>
    searchModels(args.manufacturerName, args.modelNumber ?? '', args.limit),
  searchTags: (_: unknown, { term, limit }: { term: string; limit?: number }) => searchTags(term, limit),

  lookupZipcode: (_: unknown, { zipcode }: { zipcode: string }) => citiesAt(zipcode),
  // An address is taken only once its account is verified, so one with an unfinished registration
  // still counts as available.
  emailAddressAvailable: (_: unknown, { email }: { email: string }) =>
    !accountByEmail(email.trim().toLowerCase())?.verified,
  systemStatus: () => ({ message: '24-48' }),
  nameplateLocatorHelp: () => [
    { category: 'Refrigerator', content: 'Look on the inside wall, behind the crisper drawers.' },
    { category: 'Washing Machine', content: 'Open the door and look at the frame around it.' },
    { category: 'Furnace', content: 'Take off the front panel; the label is on the side wall.' },
  ],
  propertyTransferRequest_info: (
    _: unknown,
    args: { propertyTransferRequestId: string },
    { account }: Context,
  ) => {
    const request = db.transfers.get(database.find(args.propertyTransferRequestId)?.uuid);
    // The recipient is recognized by e-mail address, as someone who need not have any rights in
    // the home yet.
    if (!request || (request.email !== account.email && !mayRead(account, request))) throw notFound();
    return { propertyTransferRequest: request };
  },

  searchForQuestionAnswers: (
    _: unknown,
    { modelUuid }: { modelUuid: string },
    { account, base }: Context,
  ) => {
    const results = questionsAbout(account, modelUuid).map(question =>
      questionAnswer(question, account, base),
    );
    return { count: results.length, results };
  },
  // Reading a question goes through a transaction, which queries, unlike mutations, do not get by
  // themselves. It finishes before `questionAnswer` builds the answer.
  getQuestionAnswer: (_: unknown, { questionId }: { questionId?: string }, { account, base }: Context) =>
    questionAnswer(
      database.transaction(() => readQuestion(account, Number(questionId))),
      account,
      base,
    ),
  getThumbtackPros: (_: unknown, args: { zipcode: string; assetId?: string }, { account, base }: Context) => {
    // An `assetId` that cannot be found or read throws; it does not fall back to the general term.
    // That term is for a missing id or an item without a tag name. "Dishwasher" is searched as
    // "dishwasher".
    const item = args.assetId ? (findEntity(account, args.assetId) as Item) : undefined;
    return professionalsNear(args.zipcode, (item?.tagName ?? 'home appliance').toLowerCase(), base);
  },
};
