import { measureBundles } from "./bundles";
import { measureEngine } from "./engine";
import { measureIdle } from "./idle";

measureEngine();
measureBundles();
void measureIdle();
