import { expect, test } from "vitest";
import { parsePlace } from "./router";
import { inFragment, queryIn } from "./useLinkedQuery";

test("a query in a fragment replaces an earlier one and reads back as it was", () => {
  const query = `${new URLSearchParams({ tab: "b", note: "1 000+é" })}`;
  const link = inFragment(parsePlace("/page?tab=a#view=tab%3Dc"), `/page?${query}`, "#view=");
  expect(link).toBe("/page?tab=a#view=tab%3Db%26note%3D1%2B000%252B%25C3%25A9");
  expect(queryIn(parsePlace(link), "#view=")).toBe(query);
});

test.each([
  ["#view=tab%3Db", "tab=b"],
  ["#view=", ""],
  ["#view=tab%3", "tab=a"],
  ["#view=%ff", "tab=a"],
  ["#VIEW=tab%3Db", "tab=a"],
])("the place /page?tab=a%s asks for %j", (fragment, query) => {
  expect(queryIn(parsePlace(`/page?tab=a${fragment}`), "#view=")).toBe(query);
});
