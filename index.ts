import "./src/app/start";
import { registerRootComponent } from "expo";
import { App } from "./src/app/App";

registerRootComponent(App);
