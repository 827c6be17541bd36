import { expect, test } from "vitest";
import { ACCOUNT_LINK } from "./accountLink";

test.each([
  ["tab=overview&book=mt4", "/account"],
  ["book=sim&tab=history", "/account?tab=history&book=sim"],
  ["tab=History&book=SIM", "/account"],
  ["tab=settings&book=sim&other=1", "/account?tab=settings&book=sim"],
])("the query %j is written as %s", (query, link) => {
  expect(ACCOUNT_LINK.write(ACCOUNT_LINK.read(new URLSearchParams(query)))).toBe(link);
});
