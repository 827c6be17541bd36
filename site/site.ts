import { BotBooks } from "./bots/BotBooks";
import { initialScenario, type Scenario } from "./scenario";
import { Visitors } from "./visitors";

/** Everything the families of endpoints share. It lives in memory and is gone with the process. */
export interface Site {
  scenario: Scenario;
  visitors: Visitors;
  bots: BotBooks;
  /** The codes that were e-mailed, the newest last. */
  mails: { to: string; code: string }[];
}

export const createSite = (): Site => ({
  scenario: initialScenario(),
  visitors: new Visitors(),
  bots: new BotBooks(),
  mails: [],
});
