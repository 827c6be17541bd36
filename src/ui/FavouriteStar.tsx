import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Icon } from "./icons/Icon";
import { Tappable } from "./Tappable";
import { thumbRoom } from "./thumbRoom";

interface FavouriteStarProps {
  size: number;
  selected: boolean;
  onPress(): void;
  /** What a screen reader calls it, and what it adds. */
  label: string;
  hint?: string;
  /** The room around the star that answers too; none of it may move what stands there. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Makes something a favourite, or no longer one. */
export function FavouriteStar({
  size,
  selected,
  onPress,
  label,
  hint,
  style,
  testID,
}: FavouriteStarProps) {
  return (
    <Tappable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityHint={hint}
      aria-selected={selected}
      onPress={onPress}
      style={[styles.room, style]}
    >
      <Icon name="star" width={size} color="#d9a33d" filled={selected && "#f2c35d"} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  room: { ...thumbRoom, paddingHorizontal: 12, marginHorizontal: -12 },
});
