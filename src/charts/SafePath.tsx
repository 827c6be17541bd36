// biome-ignore lint/style/noRestrictedImports: everything else draws its paths through this one.
import { Path, type PathProps } from "react-native-svg";

/** Empty, or begun with a move and free of NaN and Infinity. */
const SOUND = /^(M[^NI]*)?$/;

/** A path, unless it holds a number that is none: that would close the app on a phone. */
export function SafePath(props: PathProps) {
  return SOUND.test(props.d ?? "") && <Path {...props} />;
}
