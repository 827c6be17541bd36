import type { StyleProp, ViewStyle } from "react-native";
import { useTranslations } from "use-intl";
import { presetName } from "../../backtest/boards/boardTexts";
import { buildCreateBotHref, withRawCapital } from "../../bots/createBotLink";
import type { EngineId, Tier } from "../../engine/catalog";
import { Btn, go } from "../../ui";

interface UseParametersBtnProps {
  engine: EngineId;
  tier: Tier;
  /** The market to begin with; the form's own unless given. */
  symbol?: string;
  /** As the page's link has it. */
  capital: string | null;
  style?: StyleProp<ViewStyle>;
  testID: string;
}

/** Opens the form that creates a bot, filled in with a preset. */
export function UseParametersBtn(props: UseParametersBtnProps) {
  const { engine, tier, symbol, capital, style, testID } = props;
  const t = useTranslations();
  const label = t("leaderboard.use");
  const form = buildCreateBotHref({ strategy: engine, symbol, preset: tier });
  return (
    <Btn
      kind="primary"
      role="link"
      label={label}
      accessibilityLabel={[label, symbol, presetName(t, engine, tier)].filter(Boolean).join(" · ")}
      onPress={() => go(withRawCapital(form, capital))}
      style={style}
      testID={testID}
    />
  );
}
