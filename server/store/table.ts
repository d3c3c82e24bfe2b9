import { notFound } from '../refusal';
import type { Database } from './database';

/**
 * The fields that every stored record has. `id` and `uuid` differ on purpose: if the app mixes them up, its
 * requests fail.
 */
export interface Row<Type extends string = string> {
  __typename: Type;
  id: string;
  uuid: string;
  createdAt: string;
  updatedAt: string;
}

/**
 * The rows of one type. They are read from memory, and every change is also written to the database. Rows are
 * never changed in place, so that a failed transaction can restore the old ones.
 */
export class Table<T extends Row> {
  private readonly rows = new Map<string, T>();
  private readonly indexes = new Map<keyof T, Map<unknown, Map<string, T>>>();

  constructor(
    private readonly database: Database,
    readonly type: T['__typename'],
    indexed: (keyof T)[],
  ) {
    for (const field of indexed) this.indexes.set(field, new Map());
    database.register(this as unknown as Table<Row>);
  }

  get(uuid: string | null | undefined): T | undefined {
    return uuid ? this.rows.get(uuid) : undefined;
  }

  all(): T[] {
    return [...this.rows.values()];
  }

  /** Finds the rows with this value, in the order in which they got the value. The field must be indexed. */
  where<K extends keyof T>(field: K, value: T[K]): T[] {
    const index = this.indexes.get(field);
    if (!index) throw new Error(`${this.type} has no index on ${String(field)}`);
    return [...(index.get(value)?.values() ?? [])];
  }

  add(fields: Omit<T, keyof Row> & Partial<Row>): T {
    const row = { ...this.database.newRow(this.type), ...fields } as unknown as T;
    this.write(row.uuid, row);
    return row;
  }

  /** Changes the stored row, which may be newer than the given one. Throws if the row was deleted. */
  change(row: T, fields: Partial<T>): T {
    const present = this.rows.get(row.uuid);
    if (!present) throw notFound();
    const changed = { ...present, ...fields, updatedAt: this.database.timestamp() };
    this.write(row.uuid, changed);
    return changed;
  }

  remove(row: T): void {
    this.write(row.uuid, undefined);
  }

  private write(uuid: string, row: T | undefined) {
    const before = this.rows.get(uuid);
    this.database.save(this.type, uuid, row, () => this.setInMemory(uuid, before));
    this.setInMemory(uuid, row);
  }

  /** Changes the row only in memory. This is for loading data, and for undoing a failed transaction. */
  setInMemory(uuid: string, row: T | undefined) {
    const before = this.rows.get(uuid);
    for (const [field, index] of this.indexes) {
      if (before && (!row || row[field] !== before[field])) index.get(before[field])?.delete(uuid);
      if (!row) continue;
      const same = index.get(row[field]);
      if (same) same.set(uuid, row);
      else index.set(row[field], new Map([[uuid, row]]));
    }
    if (row) this.rows.set(uuid, row);
    else this.rows.delete(uuid);
    this.database.updateIdIndex(before, row);
  }

  clearMemory() {
    this.rows.clear();
    for (const index of this.indexes.values()) index.clear();
  }
}
