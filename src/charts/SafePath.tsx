// biome-ignore lint/style/noRestrictedImports: everything else draws its paths through this one.
import { Path, type PathProps } from "react-native-svg";

/** A path, unless it holds a number that is none: that would close the app on a phone. */
export function SafePath(props: PathProps) {
  return canBeRead(props.d ?? "") && <Path {...props} />;
}

/** Whether it begins with a move and is free of NaN and Infinity. */
function canBeRead(d: string): boolean {
  return d === "" || (d.startsWith("M") && !d.includes("N") && !d.includes("I"));
}
