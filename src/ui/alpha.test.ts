import { expect, test } from "vitest";
import { alpha } from "./alpha";

test("a colour keeps its channels at any opacity", () => {
  expect(alpha("#22c55e", 0.3)).toBe("rgba(34,197,94,0.3)");
  expect(alpha("#F59E0B", 0.1)).toBe("rgba(245,158,11,0.1)");
});
