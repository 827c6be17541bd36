import { measureBundles } from "./bundles";
import { measureEngine } from "./engine";
import { measureIdle } from "./idle";
import { measureKline } from "./kline";

measureEngine();
measureBundles();
void measureIdle().then(measureKline);
