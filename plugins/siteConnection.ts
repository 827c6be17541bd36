import { copyFile } from "node:fs/promises";
import { dirname, join } from "node:path";
import { CodeGenerator, type ConfigPlugin, withMainApplication } from "expo/config-plugins";

/** Has the app begin with the settings of `SiteConnection.kt`. */
const withSiteConnection: ConfigPlugin = (config) =>
  withMainApplication(config, async (change) => {
    const { modResults: application } = change;
    const name = "SiteConnection.kt";
    await copyFile(join(__dirname, name), join(dirname(application.path), name));
    application.contents = CodeGenerator.mergeContents({
      src: application.contents,
      // By its full name: the app's package may be another.
      newSrc: "    com.halvoquin.app.setUpSiteConnection(this)",
      tag: "site-connection",
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: "    //",
    }).contents;
    return change;
  });

export default withSiteConnection;
