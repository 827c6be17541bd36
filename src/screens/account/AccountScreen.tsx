import { useEffect, useRef, useState } from "react";
import { Text, useWindowDimensions, View } from "react-native";
import { useTranslations } from "use-intl";
import { useOwnerAccount } from "../../accounts/operator/useOwnerAccount";
import { useTradeStatus } from "../../accounts/tradeStatus";
import { usePaperJournal } from "../../bots/journal/usePaperJournal";
import { useLinkedQuery } from "../../platform/router/useLinkedQuery";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { ButtonGroup, Heading, HeldPlace, pageSheets, usePageScroll, useSheet } from "../../ui";
import { ACCOUNT_LINK, ACCOUNT_TABS, type AccountTab } from "./accountLink";
import { BookSwitch } from "./books/BookSwitch";
import { NO_FILTER } from "./books/Filters";
import { History } from "./books/History";
import { Mt4Positions } from "./books/Mt4Positions";
import { SimPositions } from "./books/SimPositions";
import { Mt4ConnectCard } from "./mt4/Mt4ConnectCard";
import { OwnerMt4AccountPanel } from "./mt4/OwnerMt4AccountPanel";
import { Overview } from "./overview/Overview";
import { AccountSettings } from "./settings/AccountSettings";

/**
 * What the tabs and the frame take of the window at least. A tab with little in it fills the rest, so
 * that the page needn't scroll back when it opens and the tabs stay under the finger.
 */
const AROUND_PANEL = 180;

/** Everything that is about the user. */
export function AccountScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { bringIntoView } = usePageScroll();
  const { view, show } = useLinkedQuery(ACCOUNT_LINK);
  const { tab, book } = view;
  const owner = useOwnerAccount();
  const tradeStatus = useTradeStatus();
  const journal = usePaperJournal();
  const [typed, setTyped] = useState(NO_FILTER);
  const [editsProfile, setEditsProfile] = useState(false);
  const { height } = useWindowDimensions();
  const ownerCard = useRef<View>(null);
  const tabs = useRef<View>(null);
  const pressed = useRef<AccountTab>("overview");

  // A link that names a tab leads to it, past what stands above. Pressing a tab moves nothing.
  useEffect(() => {
    if (tab !== "overview" && tab !== pressed.current) bringIntoView(tabs, 12);
    pressed.current = tab;
  }, [tab, bringIntoView]);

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
      <HeldPlace isLedTo={tab !== "overview"} isFollowing={owner.status === "loading"}>
        <View ref={tabs}>
          <ButtonGroup
            kind="tabs"
            look="filled"
            tall
            columns={2}
            label={t("account.center.tabsLabel")}
            options={ACCOUNT_TABS.map((id) => ({ id, label: t(`account.center.tab.${id}`) }))}
            value={tab}
            onChange={press}
            testPrefix="account-tab"
          />
        </View>
      </HeldPlace>
      <View
        testID={tab === "history" ? "account-history" : undefined}
        style={{ gap: 16, minHeight: height - AROUND_PANEL }}
      >
        {(tab === "positions" || tab === "history") && (
          <BookSwitch book={book} onChange={(next) => show({ book: next })} />
        )}
        {tab === "overview" && (
          <Overview
            owner={owner}
            journal={journal}
            onEditProfile={() => {
              setEditsProfile(true);
              show({ tab: "settings" });
            }}
          />
        )}
        {tab === "positions" &&
          (book === "mt4" ? <Mt4Positions owner={owner} /> : <SimPositions />)}
        {tab === "history" && (
          <History book={book} owner={owner} journal={journal} typed={typed} onType={setTyped} />
        )}
        {tab === "settings" && (
          <AccountSettings
            focusName={editsProfile}
            onNameFocused={() => setEditsProfile(false)}
            owner={owner.status}
            onShowOwnerCard={() => bringIntoView(ownerCard)}
          />
        )}
      </View>
    </View>
  );
}
