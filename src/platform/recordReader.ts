import { asList, asOneOf, asRecord, readEach } from "./fields";

type Reader<T> = (value: unknown) => T;
type Table = Record<string, Reader<unknown>>;
type RecordOf<T extends Table> = { [Name in keyof T]: ReturnType<T[Name]> };
type Whole<T> = { [Name in keyof T]: NonNullable<T[Name]> };

/** Reads a record field by field: null when a required one is malformed; an optional one may be. */
export function recordReader<Required extends Table, Optional extends Table = Record<never, never>>(
  required: Required,
  optional?: Optional,
): Reader<(Whole<RecordOf<Required>> & RecordOf<Optional>) | null> {
  const read = tolerantReader({ ...required, ...optional });
  return (value) => {
    if (!asRecord(value)) return null;
    const record = read(value);
    const isWhole = Object.keys(required).every((name) => record[name] !== null);
    return isWhole ? (record as Whole<RecordOf<Required>> & RecordOf<Optional>) : null;
  };
}

/** Reads a record that asks for nothing: without it, every field reads as if it were missing. */
export function tolerantReader<T extends Table>(table: T): Reader<RecordOf<T>> {
  const readers = Object.entries(table);
  return (value) => {
    const fields = asRecord(value) ?? {};
    const record = readers.map(([name, read]) => [name, read(fields[name])]);
    return Object.fromEntries(record) as RecordOf<T>;
  };
}

export function oneOf<const T>(allowed: readonly T[]): Reader<T | null> {
  return (value) => asOneOf(value, allowed);
}

/** The entries that `read` accepts; null when the value isn't a list. */
export function listOf<T>(read: Reader<T | null>): Reader<T[] | null> {
  return (value) => asList(value) && readEach(value, read);
}

/** What `read` finds, else the given value. */
export function orElse<T>(read: Reader<T | null>, other: T): Reader<T> {
  return (value) => read(value) ?? other;
}

/** What `read` finds; a field without it is left out. */
export function optional<T>(read: Reader<T | null>): Reader<T | undefined> {
  return (value) => read(value) ?? undefined;
}
