import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from "expo/config-plugins";

/** Neither of the app's languages is read from right to left, and a mirrored chart would run backwards. */
const withLeftToRight: ConfigPlugin = (config) =>
  withAndroidManifest(config, (change) => {
    const { $: application } = AndroidConfig.Manifest.getMainApplicationOrThrow(change.modResults);
    application["android:supportsRtl"] = "false";
    return change;
  });

export default withLeftToRight;
