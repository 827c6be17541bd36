import { StyleSheet } from "react-native";

/** Fields of equal width, two to a row. */
export const fieldGrid = StyleSheet.create({
  fields: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 12 },
  field: { flexBasis: "40%", flexGrow: 1 },
});
