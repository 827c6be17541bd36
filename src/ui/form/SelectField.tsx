import { useEffect, useRef } from "react";
import { Text, View } from "react-native";
import { useColors } from "../colors";
import { useProto } from "../frameServices";
import { Lucide } from "../icons/Lucide";
import { Tappable } from "../Tappable";
import { sentence, text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { fieldBox } from "./fieldBox";
import { Labelled, type LabelledProps } from "./Labelled";

interface SelectOption<Value extends string = string> {
  value: Value;
  label: string;
}

interface SelectFieldProps<Value extends string> extends LabelledProps {
  value: Value;
  options: readonly SelectOption<Value>[];
  onChange(value: Value): void;
  disabled?: boolean;
  /** As wide as its longest option, in place of all the room there is. */
  fitOptions?: boolean;
  testID?: string;
}

/** Shows the chosen option and offers the others in a dialog under the field's label. */
export function SelectField<Value extends string>({
  value,
  options,
  onChange,
  disabled = false,
  fitOptions = false,
  testID,
  ...labelled
}: SelectFieldProps<Value>) {
  const { label } = labelled;
  const sheet = useSheet(sheets);
  const { muted } = useColors();
  const { openDialog } = useProto();
  const closeList = useRef(() => {});
  // The list goes with its field.
  useEffect(() => () => closeList.current(), []);
  const shown = options.find((option) => option.value === value)?.label ?? value;

  function pick(option: Value) {
    closeList.current();
    if (option !== value) onChange(option);
  }

  function choose() {
    closeList.current = openDialog({
      title: label,
      body: (
        <View testID={testID && `${testID}-options`}>
          {options.map((option) => (
            <OptionRow
              key={option.value}
              label={option.label}
              selected={option.value === value}
              onPress={() => pick(option.value)}
              testID={testID && `${testID}-option-${option.value}`}
            />
          ))}
        </View>
      ),
    });
  }

  return (
    <Labelled isNamed {...labelled}>
      <Tappable
        testID={testID}
        accessibilityRole="button"
        // A browser tells no value of a button.
        accessibilityLabel={`${label}, ${shown}`}
        disabled={disabled}
        hitSlop={{ top: 2, bottom: 2 }}
        onPress={choose}
        style={[sheet.box, fitOptions && sheet.fitting, disabled && sheet.disabled]}
      >
        <View style={sheet.value}>
          <Text numberOfLines={2} style={sheet.text}>
            {shown}
          </Text>
          {fitOptions && (
            <View aria-hidden style={sheet.widths}>
              {options.map((option) => (
                <Text key={option.value} numberOfLines={1} style={sheet.text}>
                  {option.label}
                </Text>
              ))}
            </View>
          )}
        </View>
        <Lucide name="ChevronDown" width={16} color={muted} />
      </Tappable>
    </Labelled>
  );
}

interface OptionRowProps {
  label: string;
  selected: boolean;
  onPress(): void;
  testID?: string;
}

function OptionRow({ label, selected, onPress, testID }: OptionRowProps) {
  const sheet = useSheet(sheets);
  return (
    <Tappable
      testID={testID}
      accessibilityRole="button"
      aria-selected={selected}
      onPress={onPress}
      style={[sheet.option, selected && sheet.picked]}
    >
      <Text style={[sheet.optionText, selected && sheet.pickedText]}>{label}</Text>
    </Tappable>
  );
}

const sheets = themed((c) => ({
  box: { ...fieldBox(c), flexDirection: "row", alignItems: "center", gap: 8 },
  fitting: { alignSelf: "flex-start" },
  disabled: { opacity: 0.7 },
  value: { flexGrow: 1, flexShrink: 1 },
  text: text(13, c.textPrimary),
  /** Takes the room of every option without showing any. */
  widths: { height: 0, overflow: "hidden" },
  option: { justifyContent: "center", minHeight: 44, paddingHorizontal: 12, borderRadius: 7 },
  picked: { backgroundColor: c.pickedFill },
  optionText: { ...sentence(13, c.ink), marginVertical: 6 },
  pickedText: { color: c.pickedText, fontWeight: "600" },
}));
