import { useRef, useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import {
  go,
  Heading,
  Lucide,
  pageSheets,
  Tappable,
  text,
  themed,
  thumbRoom,
  usePageScroll,
  useSheet,
  useTokens,
} from "../../ui";
import { AdvancedWorkspace } from "./AdvancedWorkspace";
import { ReviewDialog } from "./ReviewDialog";
import { SimpleSetup } from "./SimpleSetup";
import { useCreateModel } from "./useCreateModel";
import { useReview } from "./useReview";

/** Makes a bot: three steps, or every parameter of the engine. */
export function CreateScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  const { bringIntoView } = usePageScroll();
  const top = useRef<View>(null);
  const model = useCreateModel();
  const review = useReview(model);
  const [showAdvanced, setShowAdvanced] = useState(false);
  const Setup = showAdvanced ? AdvancedWorkspace : SimpleSetup;

  return (
    <View ref={top} style={[page.content, sheet.page]}>
      <View style={sheet.head}>
        <Tappable accessibilityRole="link" onPress={() => go("/bots")} style={sheet.back}>
          <Lucide name="ChevronLeft" width={16} color={textSecondary} />
          <Text style={sheet.backText}>{t("common.backToBots")}</Text>
        </Tappable>
        <Heading ofPage title={t("botConfig.createBot")} subtitle={t("pages.createBot.subtitle")} />
      </View>
      <Setup
        model={model}
        onSwitch={() => {
          setShowAdvanced(!showAdvanced);
          // A field that goes with its setup doesn't say that it is left.
          model.holdPrice(false);
          // All parameters come into sight by themselves.
          if (showAdvanced) bringIntoView(top);
        }}
        onStart={() => {
          if (!model.requireAgreement()) return;
          // On a phone a field stays in use while a button is pressed, or the app is away for hours.
          model.holdPrice(false);
          review.openReview();
        }}
        startProblem={review.reviewOpen ? null : review.createError}
      />
      <ReviewDialog model={model} review={review} />
    </View>
  );
}

const sheets = themed((c) => ({
  page: { gap: 20 },
  head: { gap: 6 },
  back: {
    ...thumbRoom,
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: 2,
  },
  backText: text(12, c.textSecondary),
}));
