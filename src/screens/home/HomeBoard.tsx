import { useState } from "react";
import { Image, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { TAB_LABELS } from "../../backtest/boards/boardTexts";
import {
  LEADERBOARD_TABS,
  type LeaderboardTab,
  writeLeaderboardQuery,
} from "../../backtest/boards/leaderboardQuery";
import { useBacktestSummary } from "../../backtest/useBacktestSummary";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import {
  Btn,
  ButtonGroup,
  bg,
  go,
  IMG,
  PageTitle,
  pageSheets,
  ReadTogether,
  RoomFor,
  sentence,
  text,
  themed,
  useSheet,
} from "../../ui";
import { BoardList } from "./BoardList";
import { FiguresOrigin } from "./FiguresOrigin";
import { ToneTag } from "./ToneTag";

interface HomeBoardProps {
  /** The market of the fit tab. */
  symbol: string;
  regime: SymbolRegimeState;
}

const LEADS = {
  return: "overview.board.leadReturn",
  stability: "overview.board.leadStability",
  fit: "overview.board.leadFit",
} as const;

/** The best official presets by one of three measures. */
export function HomeBoard({ symbol, regime }: HomeBoardProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const backtest = useBacktestSummary("mt4");
  const [kind, setKind] = useState<LeaderboardTab>("return");
  const lead = (tab: LeaderboardTab) => (
    <Text key={tab} style={sheet.lead}>
      {t(LEADS[tab], { symbol })}
    </Text>
  );
  return (
    <ReadTogether>
      <View testID="hv2-hero" style={[page.card, sheet.card]}>
        <View style={sheet.heading}>
          <View style={sheet.top}>
            <ToneTag tone="gold">{t("overview.board.tag")}</ToneTag>
            <Image
              source={IMG["/images/halvoquin-prototype/gold.png"]}
              resizeMode="contain"
              style={sheet.art}
            />
            <Btn
              kind="outline"
              role="link"
              size={11}
              label={t("overview.board.viewAll")}
              iconAfter="ChevronRight"
              onPress={() => go(writeLeaderboardQuery({ kind, engine: "all", style: "all" }))}
              style={sheet.all}
              testID="hv2-board-all"
            />
          </View>
          <PageTitle style={sheet.title}>{t("overview.board.title")}</PageTitle>
          <RoomFor others={LEADERBOARD_TABS.map(lead)}>{lead(kind)}</RoomFor>
        </View>
        <ButtonGroup
          kind="tabs"
          look="gold"
          label={t("overview.board.title")}
          options={LEADERBOARD_TABS.map((tab) => ({ id: tab, label: t(TAB_LABELS[tab]) }))}
          value={kind}
          onChange={setKind}
          testPrefix="hv2-board-tab"
        />
        <View testID="hv2-board" style={sheet.board}>
          <BoardList kind={kind} symbol={symbol} regime={regime} backtest={backtest} />
        </View>
        <FiguresOrigin
          testID="hv2-board-foot"
          source={t(backtest?.sample ? "backtest.sample" : "overview.board.source")}
          list={backtest}
        />
      </View>
    </ReadTogether>
  );
}

const sheets = themed((c, pick) => ({
  card: {
    ...bg(
      pick(
        "radial-gradient(circle at 85% 0%, rgba(120,88,32,0.35), rgba(120,88,32,0) 60%), linear-gradient(135deg, #171b20, #12161c)",
        "radial-gradient(circle at 85% 0%, #fbf0d5, #ffffff 60%)",
      ),
    ),
    gap: 10,
    padding: 11,
    borderColor: pick("rgba(81,64,37,0.52)", "#eeeff1"),
  },
  /** Takes what the tag and the button leave. */
  art: { flexGrow: 1, width: 0, height: 42, marginVertical: -10, opacity: pick(0.4, 0.3) },
  heading: { gap: 6 },
  top: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 8 },
  all: { height: 29, paddingHorizontal: 10 },
  title: text(20, c.ink, "600"),
  lead: sentence(11, c.textSecondary),
  board: { gap: 10 },
}));
