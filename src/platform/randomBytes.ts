/** Random bytes for identifiers: cryptographic wherever the platform has such a source. */
export function randomBytes(count: number): Uint8Array {
  const bytes = new Uint8Array(count);
  return globalThis.crypto
    ? crypto.getRandomValues(bytes)
    : bytes.map(() => Math.floor(Math.random() * 256));
}
