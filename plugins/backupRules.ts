import { mkdir, writeFile } from "node:fs/promises";
import { join } from "node:path";
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withDangerousMod,
} from "expo/config-plugins";

/** Where a phone keeps the cookies of every request, and with them who is signed in. */
const SESSION = '<exclude domain="root" path="app_webview" />';

/** Android 12 and later read the first file, earlier ones the second. */
const RULES = {
  data_extraction_rules: `<data-extraction-rules>
  <cloud-backup>${SESSION}</cloud-backup>
  <device-transfer>${SESSION}</device-transfer>
</data-extraction-rules>
`,
  backup_content: `<full-backup-content>${SESSION}</full-backup-content>
`,
};

/** Backs up what the app keeps on the phone, like the bots that run there, but for the session. */
const withBackupRules: ConfigPlugin = (config) => {
  const withFiles = withDangerousMod(config, [
    "android",
    async (change) => {
      const folder = join(change.modRequest.platformProjectRoot, "app/src/main/res/xml");
      await mkdir(folder, { recursive: true });
      for (const [name, rules] of Object.entries(RULES)) {
        await writeFile(join(folder, `${name}.xml`), rules);
      }
      return change;
    },
  ]);
  return withAndroidManifest(withFiles, (change) => {
    const { $: application } = AndroidConfig.Manifest.getMainApplicationOrThrow(change.modResults);
    Object.assign(application, {
      "android:dataExtractionRules": "@xml/data_extraction_rules",
      "android:fullBackupContent": "@xml/backup_content",
    });
    return change;
  });
};

export default withBackupRules;
