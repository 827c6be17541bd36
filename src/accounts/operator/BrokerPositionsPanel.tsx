import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { ArrowLink, AutoTable, Btn, Card, go, pageSheets, RoomFor, Tag, useSheet } from "../../ui";
import { formatDecimals, formatOrDash } from "../../ui/format";
import type { Mt4OrderView } from "./mt4Order";
import { wholeCents } from "./orderTexts";
import type { OpenOwnerAccount, OwnerPositionsReply } from "./ownerAccount";
import { useOwnerAccount } from "./useOwnerAccount";

/** What is open on the operator's MT4 account, for who may see it. */
export function BrokerPositionsPanel() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const owner = useOwnerAccount();
  return (
    <Card
      testID="broker-positions-panel"
      title={t("positions.brokerSectionTitle")}
      end={<Tag icon="Lock">{t("positions.brokerReadOnly")}</Tag>}
    >
      <Text style={page.note}>{t("positions.brokerSectionDesc")}</Text>
      {owner.status === "loading" && (
        // Few may see the account, so that is what there is room for.
        <RoomFor others={<LockedAccount isSetUp />}>
          <Text testID="broker-positions-loading" style={page.note}>
            {t("market.connecting")}
          </Text>
        </RoomFor>
      )}
      {owner.status === "locked" && (
        <LockedAccount isSetUp={owner.isSetUp} testID="broker-positions-locked" />
      )}
      {owner.status === "open" && <OpenAccount account={owner} />}
    </Card>
  );
}

function LockedAccount({ isSetUp, testID }: { isSetUp: boolean; testID?: string }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  return (
    <View style={styles.parts}>
      <Text testID={testID} style={page.note}>
        {t(isSetUp ? "positions.brokerLoginPrompt" : "account.ownerNotConfigured")}
      </Text>
      {isSetUp && (
        <Btn role="link" label={t("positions.brokerOpenAccount")} onPress={() => go("/account")} />
      )}
    </View>
  );
}

function OpenAccount({ account: { positions, history } }: { account: OpenOwnerAccount }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const missing = (what: string, error: string) =>
    `${what}: ${t("account.ownerUnavailable")} (${error})`;
  return (
    <>
      {positions.ok ? (
        <OpenPositions {...positions.data} />
      ) : (
        <Text testID="broker-positions-unavailable" style={page.problem}>
          {missing(t("account.ownerPositions"), positions.error)}
        </Text>
      )}
      {history.ok ? (
        <Text testID="broker-history" style={page.note}>
          {`${t("positions.historyTitle")}: ${history.data.closedOrders.length} (${t("account.ownerLimitedHistory")})`}
        </Text>
      ) : (
        <Text testID="broker-history-unavailable" style={page.problem}>
          {missing(t("positions.historyTitle"), history.error)}
        </Text>
      )}
      <ArrowLink
        testID="broker-history-link"
        label={t("account.center.historyLink")}
        to="/account?tab=history"
      />
    </>
  );
}

function OpenPositions({ marketPositions, pendingOrders }: OwnerPositionsReply) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const pending = pendingOrders.map(({ ticket, symbol }) => `${ticket} ${symbol}`);
  return (
    <>
      {marketPositions.length === 0 ? (
        <Text testID="broker-positions-empty" style={page.note}>
          {t("positions.brokerNoPositions")}
        </Text>
      ) : (
        <AutoTable
          testID="broker-positions-table"
          long
          pinned={[1]}
          columns={[
            { head: t("positions.colTicket") },
            { head: t("markets.colSymbol"), right: true },
            { head: t("botDetail.lots"), right: true },
            { head: t("positions.entryPrice"), right: true },
            { head: t("bots.colPnl"), right: true },
          ]}
          rows={marketPositions.map((order, at) => ({
            key: `${order.ticket}-${at}`,
            cells: cellsOf(order),
          }))}
        />
      )}
      {pending.length > 0 && (
        <Text testID="broker-pending" style={page.note}>
          {`${t("positions.pendingOrdersTitle")}: ${pending.join(", ")}`}
        </Text>
      )}
    </>
  );
}

/** Figures as they are written where the phone is from. */
function cellsOf({ ticket, symbol, lots, openPrice, digits, profit }: Mt4OrderView): string[] {
  const figure = (value: number | null, decimals: number) =>
    formatOrDash(value, (known) => formatDecimals(known, undefined, decimals));
  return [
    `${ticket || "—"}`,
    symbol,
    figure(lots, 2),
    figure(openPrice, digits),
    figure(profit && wholeCents(profit), 2),
  ];
}

const styles = StyleSheet.create({ parts: { gap: 16 } });
