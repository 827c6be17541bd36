import { Text, View } from "react-native";
import { figures as evenFigures, pageSheets, themed, useSheet } from "../../ui";

interface FigureLineProps {
  figures: readonly {
    label: string;
    value: string;
    /** The value's colour. */
    tone?: string;
    isStrong?: boolean;
    testID?: string;
  }[];
}

/** Figures that say more, each after its name, on as few lines as hold them whole. */
export function FigureLine({ figures }: FigureLineProps) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View accessible style={sheet.line}>
      {figures.map(({ label, value, tone, isStrong = false, testID }) => (
        <Text key={label} style={[page.smallPrint, isStrong && sheet.strong]}>
          {`${label} `}
          <Text testID={testID} style={[sheet.value, tone && { color: tone }]}>
            {value}
          </Text>
        </Text>
      ))}
    </View>
  );
}

const sheets = themed((c) => ({
  line: { flexDirection: "row", flexWrap: "wrap", columnGap: 10 },
  value: { ...evenFigures, color: c.textPrimary },
  strong: { color: c.textPrimary, fontWeight: "600" },
}));
