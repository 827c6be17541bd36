/*
 * Keeps a password as a random salt and its scrypt hash, both in hex and joined by a colon, and
 * checks one by hashing it again with the stored salt.
 */
import { randomBytes, scryptSync, timingSafeEqual } from "node:crypto";
import { normalizePassword } from "../../src/accounts/password";

const hash = (password: string, salt: Buffer) => scryptSync(normalizePassword(password), salt, 32);

export function hashPassword(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString("hex")}:${hash(password, salt).toString("hex")}`;
}

export function isPassword(password: string, stored: string): boolean {
  const [salt = "", expected = ""] = stored.split(":");
  // timingSafeEqual throws unless both sides are equally long, so the stored hash must decode to
  // 32 bytes.
  return timingSafeEqual(hash(password, Buffer.from(salt, "hex")), Buffer.from(expected, "hex"));
}
