import { ENGINE_IDS } from "../../engine/catalog";
import { EngineCard } from "./EngineCard";

export function Engines() {
  return ENGINE_IDS.map((engine) => <EngineCard key={engine} engine={engine} />);
}
