import { Text, useWindowDimensions, View } from "react-native";
import { useTranslations } from "use-intl";
import type { LeaderboardTab } from "../../backtest/boards/leaderboardQuery";
import type { Translate } from "../../messages/catalogs";
import { inTwoLines, text, themed, useSheet } from "../../ui";
import { BoardColumns } from "./BoardColumns";

interface BoardHeadProps {
  kind: LeaderboardTab;
  /** The market of the fit tab. */
  symbol: string;
}

/** The names of the board's columns. */
export function BoardHead({ kind, symbol }: BoardHeadProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const figure = figureName(t, kind, symbol);
  const isEnlarged = useWindowDimensions().fontScale > 1;
  return (
    <View aria-hidden style={sheet.head}>
      <BoardColumns
        rank={<Text style={sheet.text}>#</Text>}
        name={<Text style={sheet.text}>{t("overview.board.preset")}</Text>}
        figure={
          <Text style={[sheet.text, sheet.right]}>
            {isEnlarged ? figure : inTwoLines(figure, 8)}
          </Text>
        }
        drawdown={<Text style={[sheet.text, sheet.right]}>{t("overview.board.drawdown")}</Text>}
      />
    </View>
  );
}

/** What the first figure of each row is. */
export function figureName(t: Translate, kind: LeaderboardTab, symbol: string): string {
  return kind === "fit" ? t("leaderboard.fit.score", { symbol }) : t("leaderboard.medianReturn");
}

const sheets = themed((c) => ({
  head: { justifyContent: "flex-end", minHeight: 26, paddingHorizontal: 8 },
  text: { ...text(10, c.textSecondary), lineHeight: 13 },
  right: { textAlign: "right" },
}));
