import { Text } from "react-native";
import type { ListNotes } from "../../backtest/ageWarning";
import { ListAge } from "../../backtest/ListAge";
import type { Answer } from "../../platform/requests/askAgain";
import { RoomFor, useSheet } from "../../ui";
import { homeSheets } from "./homeSheets";

interface FiguresOriginProps {
  source: string;
  list: Answer<ListNotes>;
  /** The warning that they are old stands before the time. */
  warningFirst?: boolean;
  testID: string;
}

/** Where backtested figures come from, and how old they are. */
export function FiguresOrigin({ source, list, warningFirst, testID }: FiguresOriginProps) {
  const home = useSheet(homeSheets);
  return (
    <RoomFor
      others={
        <Text style={home.smallPrint}>
          {source}
          <ListAge inline testPrefix={null} list={LONG} />
        </Text>
      }
    >
      <Text testID={testID} style={home.smallPrint}>
        {source}
        {list && <ListAge inline warningFirst={warningFirst} testPrefix={testID} list={list} />}
      </Text>
    </RoomFor>
  );
}

/** Takes as much room as any. */
const LONG = { generatedAtUtc: Date.UTC(2026, 10, 28, 20) / 1000, stale: false, sample: true };
