import { Text } from "react-native";
import { figures as evenFigures, pageSheets, themed, useSheet } from "../../ui";

interface FigureLineProps {
  figures: readonly { label: string; value: string; isStrong?: boolean; testID?: string }[];
}

/** Figures that say more, each after its name, in running text. */
export function FigureLine({ figures }: FigureLineProps) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <Text style={page.smallPrint}>
      {figures.map(({ label, value, isStrong = false, testID }, at) => (
        <Text key={label} style={isStrong && sheet.strong}>
          {`${label}\u00a0`}
          <Text testID={testID} style={sheet.value}>
            {value}
          </Text>
          {at < figures.length - 1 && "\u00a0· "}
        </Text>
      ))}
    </Text>
  );
}

const sheets = themed((c) => ({
  value: { fontWeight: "500", ...evenFigures },
  strong: { color: c.textPrimary, fontWeight: "600" },
}));
