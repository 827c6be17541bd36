import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { pageSheets, text, themed, useSheet } from "../../ui";
import { CreateBotBtn } from "./CreateBotBtn";

/** Invites to create a first bot. */
export function NoBots() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.column}>
      <Text style={page.cardTitle}>{t("bots.empty.title")}</Text>
      <Text style={sheet.body}>{t("bots.empty.body")}</Text>
      <CreateBotBtn testID="bots-empty-create" style={sheet.create} />
    </View>
  );
}

const sheets = themed((c) => ({
  column: { alignItems: "center", gap: 8 },
  body: { ...text(13, c.textSecondary), maxWidth: 448, lineHeight: 19.5, textAlign: "center" },
  create: { alignSelf: "center", marginTop: 8 },
}));
