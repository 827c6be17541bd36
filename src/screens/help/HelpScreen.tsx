import { useEffect, useRef } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { usePlace } from "../../platform/router/router";
import { ButtonGroup, Card, Heading, InTurn, pageSheets, usePageScroll, useSheet } from "../../ui";
import { BacktestFigures } from "./BacktestFigures";
import { Engines } from "./Engines";
import { FirstSteps } from "./FirstSteps";
import { MarketHours } from "./MarketHours";
import { Questions } from "./Questions";
import { Risks } from "./Risks";
import { WhatIsLive } from "./WhatIsLive";

const HELP_SECTIONS = [
  { id: "start", Content: FirstSteps },
  { id: "simulated", Content: WhatIsLive },
  { id: "engines", Content: Engines },
  { id: "backtest", Content: BacktestFigures },
  { id: "hours", Content: MarketHours },
  { id: "faq", Content: Questions },
  { id: "risk", Content: Risks },
] as const;

/** Leaves the end of the section before it in sight. */
const HELP_SCROLL_GAP = 96;

/** Explains the app. A link's fragment names the section to show. */
export function HelpScreen() {
  const t = useTranslations("help");
  const page = useSheet(pageSheets);
  const place = usePlace();
  const { bringIntoView } = usePageScroll();
  const sections = useRef(new Map<string, View | null>());
  const show = (id: string) =>
    bringIntoView({ current: sections.current.get(id) ?? null }, HELP_SCROLL_GAP);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each link that is followed
  useEffect(() => show(place.hash.slice(1)), [place]);

  return (
    <View testID="help-page" style={page.content}>
      <Heading ofPage title={t("title")} subtitle={t("intro")} />
      <View testID="help-toc">
        <ButtonGroup
          label={t("tocLabel")}
          labelHidden
          options={HELP_SECTIONS.map(({ id }) => ({ id, label: t(`toc.${id}`) }))}
          onChange={show}
          testPrefix="help-toc"
        />
      </View>
      {/* A section can be shown only once it is there. */}
      <InTurn atOnce={place.hash ? HELP_SECTIONS.length : 1}>
        {HELP_SECTIONS.map(({ id, Content }) => (
          <View
            key={id}
            ref={(section) => {
              sections.current.set(id, section);
            }}
          >
            <Card testID={`help-${id}`} title={t(`${id}.title`)}>
              {id !== "faq" && <Text style={page.prose}>{t(`${id}.body`)}</Text>}
              <Content />
            </Card>
          </View>
        ))}
      </InTurn>
    </View>
  );
}
