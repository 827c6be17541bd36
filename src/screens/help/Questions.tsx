import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { botsRunOnServer, useBotsService } from "../../data/useBotsService";
import { Opener, pageSheets, themed, useSheet } from "../../ui";

const FAQ_IDS = [
  "money",
  "broker",
  "storage",
  "running",
  "frozen",
  "presets",
  "differ",
  "leaderboard",
  "symbols",
  "advice",
] as const;

/** What people ask, each with an answer that a press opens. */
export function Questions() {
  const t = useTranslations("help.faq");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const isOnServer = botsRunOnServer(useBotsService());
  const [open, setOpen] = useState<readonly string[]>([]);
  const toggle = (id: string) =>
    setOpen(open.includes(id) ? open.filter((other) => other !== id) : [...open, id]);
  return (
    <View>
      {FAQ_IDS.map((id) => {
        const differs = id === "storage" || id === "running";
        return (
          <View key={id} style={sheet.entry}>
            <Opener
              testID={`help-faq-${id}`}
              open={open.includes(id)}
              onPress={() => toggle(id)}
              style={sheet.question}
            >
              <Text style={[page.boxTitle, sheet.text]}>{t(`${id}.q`)}</Text>
            </Opener>
            {open.includes(id) && (
              <Text style={[page.prose, sheet.answer]}>
                {t(differs && isOnServer ? `${id}.aServer` : `${id}.a`)}
              </Text>
            )}
          </View>
        );
      })}
    </View>
  );
}

const sheets = themed((c) => ({
  entry: { borderTopWidth: 1, borderColor: c.borderSubtle },
  question: { minHeight: 48, paddingVertical: 10 },
  text: { flex: 1, lineHeight: 20 },
  answer: { paddingBottom: 14 },
}));
