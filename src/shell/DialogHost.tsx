import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useKeyboardHeight } from "../platform/keyboardHeight";
import {
  FormScroll,
  type FrameDialog,
  Icon,
  ModalLayer,
  text,
  themed,
  useColors,
  useSheet,
} from "../ui";
import { IconButton } from "./IconButton";

interface DialogHostProps {
  dialog: FrameDialog | null;
  onClose(): void;
  testID?: string;
  /** Lies over the dialog and all that it dims. */
  children?: ReactNode;
}

/** The frame's one dialog. */
export function DialogHost({ dialog, onClose, testID, children }: DialogHostProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { muted } = useColors();
  const keyboardHeight = useKeyboardHeight();
  if (!dialog) return null;
  return (
    <ModalLayer label={dialog.title} onClose={onClose} backdrop="rgba(5,8,12,0.6)">
      <View style={[sheet.room, { paddingBottom: keyboardHeight }]}>
        <View testID={testID} style={sheet.box}>
          <View style={sheet.header}>
            <Text accessibilityRole="header" style={sheet.title}>
              {dialog.title}
            </Text>
            <IconButton label={t("proto.closeDialog")} onPress={onClose}>
              <Icon name="close" width={18} color={muted} />
            </IconButton>
          </View>
          <FormScroll style={sheet.body} contentContainerStyle={sheet.bodyContent}>
            {dialog.body}
          </FormScroll>
          {dialog.footer && <View style={sheet.footer}>{dialog.footer}</View>}
        </View>
      </View>
      {children}
    </ModalLayer>
  );
}

const sheets = themed((c) => ({
  room: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 16,
    pointerEvents: "box-none",
  },
  box: {
    width: "100%",
    maxWidth: 490,
    maxHeight: "86%",
    borderWidth: 1,
    borderColor: c.cardBorder,
    borderRadius: 14,
    backgroundColor: c.surface,
    boxShadow: "0px 18px 48px rgba(0,0,0,0.35)",
  },
  header: {
    flexDirection: "row",
    alignItems: "flex-start",
    justifyContent: "space-between",
    paddingTop: 6,
    paddingLeft: 16,
    paddingRight: 4,
  },
  title: { ...text(17, c.ink, "600"), flexShrink: 1, paddingVertical: 11, lineHeight: 22 },
  body: { flexGrow: 0, flexShrink: 1 },
  bodyContent: { paddingTop: 4, paddingHorizontal: 16, paddingBottom: 16 },
  footer: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "flex-end",
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: c.line,
  },
}));
