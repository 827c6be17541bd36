import { Text } from "react-native";
import { useTranslations } from "use-intl";
import { figures, text, themed, useSheet, useTokens } from "../ui";
import { formatTierReturn } from "./figureTexts";
import { signedTone } from "./signedTone";
import type { TierSummary } from "./strategyBacktest";

interface BalancedReturnProps {
  /** Of the engine's balanced preset; null while there is none. */
  summary: TierSummary | null;
  testID: string;
}

/** What an engine's balanced preset made, on the engine's card. */
export function BalancedReturn({ summary, testID }: BalancedReturnProps) {
  const t = useTranslations("strategyFrame");
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  return (
    <Text testID={testID} style={sheet.line}>
      {`${t("cardReturn")} \n`}
      <Text style={[sheet.earned, { color: tokens[signedTone(summary?.medianReturnPct)] }]}>
        {formatTierReturn(summary)}
      </Text>
    </Text>
  );
}

const sheets = themed((c) => ({
  line: { ...text(11, c.textSecondary), lineHeight: 16 },
  earned: { ...text(13, undefined, "600"), ...figures },
}));
