import { expect, test } from "vitest";
import { totpCode } from "./totp";

// The test vectors of RFC 6238, whose key is "12345678901234567890".
test.each([
  [59, "287082"],
  [1111111109, "081804"],
  [20000000000, "353130"],
])("at %d seconds the code is %s", (seconds, code) => {
  expect(totpCode("GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ", seconds * 1000)).toBe(code);
});
