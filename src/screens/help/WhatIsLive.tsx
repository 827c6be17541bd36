import { useTranslations } from "use-intl";
import { Explained } from "./Explained";

const TOPICS = ["prices", "history", "trades", "balances", "controls", "differs"] as const;

/** What is real in the app, and what is simulated. */
export function WhatIsLive() {
  const t = useTranslations("help.simulated");
  return TOPICS.map((id) => (
    <Explained key={id} name={t(`${id}.h`)}>
      {t(`${id}.p`)}
    </Explained>
  ));
}
