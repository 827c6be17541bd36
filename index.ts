import "./src/root/start";
import { registerRootComponent } from "expo";
import { App } from "./src/root/App";

registerRootComponent(App);
