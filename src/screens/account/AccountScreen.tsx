import { useEffect, useRef, useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { useOwnerAccount } from "../../accounts/operator/useOwnerAccount";
import { useTradeStatus } from "../../accounts/tradeStatus";
import { readSimJournal } from "../../bots/notices/journal";
import { useLinkedQuery } from "../../platform/useLinkedQuery";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { ButtonGroup, Heading, pageSheets, usePageScroll, useSheet } from "../../ui";
import { ACCOUNT_LINK, type AccountTab } from "./accountLink";
import { Mt4ConnectCard } from "./mt4/Mt4ConnectCard";
import { OwnerMt4AccountPanel } from "./mt4/OwnerMt4AccountPanel";
import { Overview } from "./overview/Overview";
import { AccountSettings } from "./settings/AccountSettings";

/** The tabs that have something to show so far. */
const TABS: AccountTab[] = ["overview", "settings"];

/** Everything that is about the user. */
export function AccountScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { bringIntoView } = usePageScroll();
  const { view, show } = useLinkedQuery(ACCOUNT_LINK);
  const owner = useOwnerAccount();
  const tradeStatus = useTradeStatus();
  const tab = TABS.includes(view.tab) ? view.tab : "overview";
  const ownerCard = useRef<View>(null);
  const tabs = useRef<View>(null);
  const pressed = useRef<AccountTab>("overview");
  const [editsProfile, setEditsProfile] = useState(false);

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
      <Mt4ConnectCard state={tradeStatus} />
      <View ref={ownerCard}>
        <OwnerMt4AccountPanel owner={owner} />
      </View>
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
      {tab === "overview" && (
        <Overview
          owner={owner}
          journal={readSimJournal()}
          onEditProfile={() => {
            setEditsProfile(true);
            show({ tab: "settings" });
          }}
        />
      )}
      {tab === "settings" && (
        <AccountSettings
          focusName={editsProfile}
          onNameFocused={() => setEditsProfile(false)}
          owner={owner.status}
          onShowOwner={() => bringIntoView(ownerCard)}
        />
      )}
    </View>
  );
}
