import { expect, test, vi } from "vitest";
import { themed } from "./themed";

vi.mock("react-native", () => ({ StyleSheet: { create: (styles: unknown) => styles } }));

test("text loses the font's extra space and 600 is drawn as 700", () => {
  const { dark } = themed(() => ({
    heavy: { fontWeight: "600" },
    sized: { fontSize: 12, fontWeight: "500" },
    plain: { margin: 4 },
  }));
  expect(dark.heavy).toEqual({ fontWeight: "700", includeFontPadding: false });
  expect(dark.sized).toEqual({ fontSize: 12, fontWeight: "500", includeFontPadding: false });
  expect(dark.plain).toEqual({ margin: 4 });
});

test("one definition takes the colours of each theme", () => {
  const { dark, light } = themed((c, pick) => ({
    title: { color: c.textPrimary, fontWeight: "600", opacity: pick(1, 0.5) },
  }));
  expect(dark.title).toMatchObject({ color: "#f4f5f7", fontWeight: "700", opacity: 1 });
  expect(light.title).toMatchObject({ color: "#111827", fontWeight: "700", opacity: 0.5 });
});
