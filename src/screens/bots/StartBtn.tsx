import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { useOneAtATime } from "../../platform/requests/useOneAtATime";
import { Lucide, Tappable, themed, useSheet, useTokens } from "../../ui";

interface StartBtnProps {
  bot: BotInstance;
  onStart(id: string): Promise<void>;
}

/** Lets a paused bot run again. */
export function StartBtn({ bot: { id, name }, onStart }: StartBtnProps) {
  const t = useTranslations("common");
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  const { busy, run } = useOneAtATime();

  return (
    <Tappable
      testID={`start-bot-action-${id}`}
      accessibilityRole="button"
      accessibilityLabel={`${t("startBot")} · ${name}`}
      aria-busy={busy}
      disabled={busy}
      hitSlop={4}
      onPress={() => run(() => onStart(id))}
      style={[sheet.disc, busy && sheet.busy]}
    >
      <Lucide name="Play" filled width={14} color={brandPrimary} />
    </Tappable>
  );
}

const sheets = themed((c) => ({
  disc: {
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    width: 36,
    height: 36,
    borderWidth: 1,
    borderColor: c.borderStrong,
    borderRadius: 18,
    backgroundColor: c.bgElevated,
  },
  busy: { opacity: 0.45 },
}));
