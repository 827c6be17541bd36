/** A provider's named operations, made anew so that they can be called on their own. */
export function operationsOf<T extends object, K extends keyof T>(
  provider: T,
  names: readonly K[],
): Pick<T, K> {
  const operations = names.map((name) => {
    const operation = provider[name] as (...args: unknown[]) => unknown;
    return [name, (...args: unknown[]) => operation.apply(provider, args)];
  });
  return Object.fromEntries(operations);
}
