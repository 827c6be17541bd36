import type { ReactNode } from "react";
import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { type EngineId, STRATEGIES } from "../engine/catalog";
import {
  bg,
  EngineIcon,
  figures,
  Pairs,
  pageSheets,
  returnTone,
  Tappable,
  text,
  themed,
  tint,
  useSheet,
  useTokens,
} from "../ui";
import { formatTierReturn } from "./figureTexts";
import type { TierSummary } from "./strategyBacktest";

interface EngineCardsProps {
  chosen: EngineId;
  onChoose(engine: EngineId): void;
  /** What an engine's balanced preset made; null while there is nothing. */
  summaryOf(engine: EngineId): TierSummary | null;
  /** What else a card says, below the return. */
  noteOf?(engine: EngineId): ReactNode;
  /** For cards within a card: smaller, and with the engine's way of trading. */
  inCard?: boolean;
  /** Begin the identifiers of each card and of its return. */
  testPrefix: string;
  returnTestPrefix: string;
}

/** The engines to choose from, two to a row. */
export function EngineCards({
  chosen,
  onChoose,
  summaryOf,
  noteOf,
  inCard = false,
  testPrefix,
  returnTestPrefix,
}: EngineCardsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  const { brandPrimary, textMuted } = tokens;
  return (
    <Pairs gap={8}>
      {STRATEGIES.map(({ id, nameKey, styleLabel }) => {
        const summary = summaryOf(id);
        const isChosen = id === chosen;
        return (
          <Tappable
            key={id}
            testID={`${testPrefix}-${id}`}
            accessibilityRole="button"
            aria-selected={isChosen}
            onPress={() => onChoose(id)}
            style={[page.card, sheet.card, inCard && sheet.inner, isChosen && sheet.chosen]}
          >
            <EngineIcon
              id={id}
              size={inCard ? 18 : 28}
              color={isChosen || !inCard ? brandPrimary : textMuted}
            />
            <Text style={page.boxTitle}>{t(nameKey)}</Text>
            {inCard && <Text style={page.smallPrint}>{t(`strategy.style.${styleLabel}`)}</Text>}
            <Text testID={`${returnTestPrefix}-${id}`} style={page.smallPrint}>
              {`${t("strategyFrame.cardReturn")} \n`}
              <Text style={[sheet.earned, { color: tokens[returnTone(summary?.medianReturnPct)] }]}>
                {formatTierReturn(summary)}
              </Text>
            </Text>
            {noteOf?.(id)}
          </Tappable>
        );
      })}
    </Pairs>
  );
}

const sheets = themed((c) => ({
  card: { flexGrow: 1, gap: 4, padding: 12 },
  inner: {
    ...bg("none"),
    borderColor: c.borderSubtle,
    backgroundColor: c.bgElevated,
    boxShadow: "none",
  },
  chosen: { ...bg("none"), ...tint(c.brandPrimary), borderColor: c.brandPrimary },
  earned: { ...text(13, undefined, "600"), ...figures },
}));
