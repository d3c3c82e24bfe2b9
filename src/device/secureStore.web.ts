/**
 * A browser has no keychain, so the secrets are kept in a database. It is separate from the key-value store,
 * whose entries are all read at launch.
 */
const STORE = 'secrets';

const settled = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

async function run<T>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  const open = indexedDB.open('secure-store', 1);
  open.onupgradeneeded = () => open.result.createObjectStore(STORE);
  const db = await settled(open);
  try {
    return await settled(work(db.transaction(STORE, mode).objectStore(STORE)));
  } finally {
    db.close();
  }
}

export const getSecret = async (name: string): Promise<string | null> =>
  (await run<string | undefined>('readonly', store => store.get(name))) ?? null;
export const setSecret = async (name: string, value: string): Promise<void> => {
  await run('readwrite', store => store.put(value, name));
};
export const removeSecret = (name: string): Promise<void> => run('readwrite', store => store.delete(name));
