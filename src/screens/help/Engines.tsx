import { ENGINE_IDS } from "../../bots/catalog";
import { EngineCard } from "./EngineCard";

export function Engines() {
  return ENGINE_IDS.map((engine) => <EngineCard key={engine} engine={engine} />);
}
