import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { ProfileAvatar } from "../accounts/profile/ProfileAvatar";
import { useLocalProfile } from "../accounts/profile/useLocalProfile";
import { useNoticeFeed } from "../bots/notices/useNoticeFeed";
import { Icon, text, themed, useColors, useProto, useSheet } from "../ui";
import { IconButton } from "./IconButton";
import { NoticesBody, NoticesFooter } from "./NoticesDialog";
import { ProfileDialogBody, ProfileDialogFooter } from "./ProfileDialog";
import { ThemeToggle } from "./ThemeToggle";
import { TickerStrip } from "./TickerStrip";

export function TopBar({ onMenu }: { onMenu(): void }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { ink } = useColors();
  return (
    <View testID="proto-topbar" style={sheet.bar}>
      <IconButton testID="proto-menu" label={t("proto.menu")} onPress={onMenu}>
        <Icon name="menu" color={ink} />
      </IconButton>
      <TickerStrip />
      <ThemeToggle label={t("theme.toggle")} color={ink} />
      <Bell />
      <ProfileButton />
    </View>
  );
}

function Bell() {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { ink } = useColors();
  const { openDialog, closeDialog } = useProto();
  const { unread } = useNoticeFeed();
  const label = t("proto.notifications");
  const openNotices = () =>
    openDialog({
      title: t("notices.title"),
      body: <NoticesBody onNavigate={closeDialog} />,
      footer: <NoticesFooter onDone={closeDialog} />,
    });
  return (
    <IconButton
      label={unread > 0 ? `${label} · ${t("notices.unread", { count: unread })}` : label}
      width={36}
      onPress={openNotices}
    >
      <Icon name="bell" width={18} color={ink} />
      {unread > 0 && (
        <View testID="notice-count" style={sheet.dot}>
          <Text allowFontScaling={false} style={sheet.count}>
            {unread > 9 ? "9+" : unread}
          </Text>
        </View>
      )}
    </IconButton>
  );
}

function ProfileButton() {
  const t = useTranslations();
  const { muted } = useColors();
  const { openDialog, closeDialog } = useProto();
  const { displayName, avatarColor } = useLocalProfile();
  const name = displayName || t("account.profile.guest");
  const openProfile = () =>
    openDialog({
      title: t("account.profile.title"),
      body: <ProfileDialogBody />,
      footer: <ProfileDialogFooter onClose={closeDialog} />,
    });
  return (
    <IconButton
      testID="profile-menu-button"
      label={t("account.menu.open", { name })}
      width={48}
      onPress={openProfile}
    >
      <ProfileAvatar testID="profile-avatar" name={name} color={avatarColor} />
      <Icon name="down" width={13} color={muted} style={{ marginLeft: 3 }} />
    </IconButton>
  );
}

const sheets = themed((c) => ({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 58,
    paddingRight: 6,
    borderBottomWidth: 1,
    borderBottomColor: c.line,
    backgroundColor: c.topbar,
  },
  dot: {
    position: "absolute",
    top: 8,
    right: 4,
    alignItems: "center",
    justifyContent: "center",
    width: 13,
    height: 13,
    borderRadius: 6.5,
    backgroundColor: "#f34e4e",
  },
  count: { ...text(7.5, "#ffffff", "700"), letterSpacing: -0.3, lineHeight: 13 },
}));
