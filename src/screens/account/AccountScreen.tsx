import { useEffect, useRef } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useLinkedQuery } from "../../platform/useLinkedQuery";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { ButtonGroup, Heading, pageSheets, usePageScroll, useSheet } from "../../ui";
import { ACCOUNT_LINK, type AccountTab } from "./accountLink";
import { AccountSettings } from "./settings/AccountSettings";

/** The tabs that have something to show so far. */
const TABS: AccountTab[] = ["settings"];

/** Everything that is about the user. */
export function AccountScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { bringIntoView } = usePageScroll();
  const { view, show } = useLinkedQuery(ACCOUNT_LINK);
  const tab = TABS.includes(view.tab) ? view.tab : "settings";
  const tabs = useRef<View>(null);
  const pressed = useRef<AccountTab>("overview");

  // A link that names a tab leads to it, past what stands above. Pressing a tab moves nothing.
  useEffect(() => {
    if (view.tab !== "overview" && view.tab !== pressed.current) bringIntoView(tabs, 12);
    pressed.current = view.tab;
  }, [view.tab, bringIntoView]);

  function press(next: AccountTab) {
    pressed.current = next;
    show({ tab: next });
  }

  return (
    <View testID="account-center" style={[page.content, { maxWidth: 896 }]}>
      <Heading
        ofPage
        title={t("account.center.title")}
        subtitle={t("account.center.intro")}
        end={<DataSourceBadge />}
      />
      <Text style={page.note}>{t("account.center.marketNotAccess")}</Text>
      <View ref={tabs}>
        <ButtonGroup
          tabs
          look="filled"
          tall
          label={t("account.center.tabsLabel")}
          options={TABS.map((id) => ({ id, label: t(`account.center.tab.${id}`) }))}
          value={tab}
          onChange={press}
          testPrefix="account-tab"
        />
      </View>
      {tab === "settings" && <AccountSettings />}
    </View>
  );
}
