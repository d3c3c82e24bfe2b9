import { randomInt, randomUUID } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from '@photostructure/sqlite';
import { now } from '../clock';
import type { Row, Table } from './table';

/**
 * Stores all records in one SQLite file. The changes of a transaction are in the file before the request is
 * answered, so they survive even if the process is killed.
 */
export class Database {
  private readonly sqlite: InstanceType<typeof DatabaseSync>;
  private readonly tables = new Map<string, Table<Row>>();
  private readonly rowsById = new Map<string, Row>();
  private readonly upsert;
  private readonly erase;
  private readonly version;
  private seenVersion: unknown;
  private undo: (() => void)[] | undefined;

  constructor(dataDir: string) {
    mkdirSync(dataDir, { recursive: true });
    this.sqlite = new DatabaseSync(join(dataDir, 'household.db'));
    this.sqlite.exec(`
      PRAGMA busy_timeout = 5000;
      PRAGMA journal_mode = WAL;
      PRAGMA synchronous = NORMAL;
      CREATE TABLE IF NOT EXISTS rows (
        position INTEGER PRIMARY KEY,
        type TEXT NOT NULL,
        uuid TEXT NOT NULL UNIQUE,
        data TEXT NOT NULL
      );
    `);
    this.upsert = this.sqlite.prepare(
      'INSERT INTO rows (type, uuid, data) VALUES (?, ?, ?) ON CONFLICT (uuid) DO UPDATE SET data = excluded.data',
    );
    this.erase = this.sqlite.prepare('DELETE FROM rows WHERE uuid = ?');
    this.version = this.sqlite.prepare('PRAGMA data_version');
  }

  register(table: Table<Row>) {
    this.tables.set(table.type, table);
  }

  /** Loads all data again if another process (a second backend or the seed script) has changed it. */
  refresh() {
    const { data_version: version } = this.version.get() as { data_version: number };
    if (version === this.seenVersion) return;
    this.seenVersion = version;
    this.rowsById.clear();
    for (const table of this.tables.values()) table.clearMemory();
    for (const { data } of this.sqlite.prepare('SELECT data FROM rows ORDER BY position').iterate()) {
      const row = JSON.parse(data as string) as Row;
      this.tables.get(row.__typename)?.setInMemory(row.uuid, row);
    }
  }

  /** Runs `work` in a transaction. If `work` throws an error, all of its changes are undone. */
  transaction<Result>(work: () => Result): Result {
    if (this.undo) return work();
    this.sqlite.exec('BEGIN IMMEDIATE');
    const undo: (() => void)[] = [];
    this.undo = undo;
    try {
      // From here on, no other process can write. Changes that other processes have made before must be
      // loaded first: otherwise this transaction could overwrite them with old data.
      this.refresh();
      const result = work();
      this.sqlite.exec('COMMIT');
      return result;
    } catch (error) {
      this.sqlite.exec('ROLLBACK');
      for (const step of undo.reverse()) step();
      throw error;
    } finally {
      this.undo = undefined;
    }
  }

  save(type: string, uuid: string, row: Row | undefined, undo: () => void) {
    if (row) this.upsert.run(type, uuid, JSON.stringify(row));
    else this.erase.run(uuid);
    this.undo?.push(undo);
  }

  empty() {
    this.transaction(() => this.sqlite.exec('DELETE FROM rows'));
    this.rowsById.clear();
    for (const table of this.tables.values()) table.clearMemory();
  }

  isEmpty() {
    return this.rowsById.size === 0;
  }

  /** Finds a row of any kind by its id or its uuid. */
  find(idOrUuid: string): Row | undefined {
    return this.rowsById.get(idOrUuid);
  }

  updateIdIndex(before: Row | undefined, row: Row | undefined) {
    if (row) {
      this.rowsById.set(row.id, row).set(row.uuid, row);
    } else if (before) {
      this.rowsById.delete(before.id);
      this.rowsById.delete(before.uuid);
    }
  }

  newRow(type: string): Row {
    const createdAt = this.timestamp();
    const id = `${type}-${randomInt(1e12, 2 ** 47)}`;
    return { __typename: type, id, uuid: randomUUID(), createdAt, updatedAt: createdAt };
  }

  timestamp() {
    return now().toISOString();
  }
}
