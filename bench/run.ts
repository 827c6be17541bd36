import { measureBundles } from "./bundles";
import { measureEngine } from "./engine";
import { measureFirstScreen } from "./firstScreen";
import { measureIdle } from "./idle";
import { measureKline } from "./kline";

measureEngine();
measureBundles();
void measureFirstScreen().then(measureIdle).then(measureKline);
