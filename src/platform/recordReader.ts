import { asOneOf, asRecord } from "./fields";

type Readers = Record<string, (value: unknown) => unknown>;

type RecordOf<Required extends Readers, Optional extends Readers> = {
  [Name in keyof Required]: NonNullable<ReturnType<Required[Name]>>;
} & { [Name in keyof Optional]: ReturnType<Optional[Name]> };

/** Reads a record field by field: null when a required one is malformed; an optional one may be. */
export function recordReader<
  Required extends Readers,
  Optional extends Readers = Record<never, never>,
>(
  required: Required,
  optional?: Optional,
): (value: unknown) => RecordOf<Required, Optional> | null {
  const readers = Object.entries({ ...required, ...optional });
  return (value) => {
    const fields = asRecord(value);
    if (!fields) return null;
    const record = Object.fromEntries(readers.map(([name, read]) => [name, read(fields[name])]));
    const isWhole = Object.keys(required).every((name) => record[name] !== null);
    return isWhole ? (record as RecordOf<Required, Optional>) : null;
  };
}

export function oneOf<const T>(allowed: readonly T[]): (value: unknown) => T | null {
  return (value) => asOneOf(value, allowed);
}
