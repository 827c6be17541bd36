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
        <Text key={label}>
          {at > 0 && " · "}
          <Text style={isStrong && sheet.strong}>
            {`${label}\u00a0`}
            <Text testID={testID} style={sheet.value}>
              {value}
            </Text>
          </Text>
        </Text>
      ))}
    </Text>
  );
}

const sheets = themed((c) => ({
  value: { ...evenFigures, color: c.textPrimary },
  strong: { color: c.textPrimary, fontWeight: "600" },
}));
