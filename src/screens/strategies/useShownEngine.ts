import { useState } from "react";
import { ENGINE_IDS, type EngineId } from "../../engine/catalog";
import { inAnyCase } from "../../platform/router/linkQuery";
import { useSearchParams } from "../../platform/router/router";

/** The engine that the page's link names, until the user picks another or follows a new link. */
export function useShownEngine() {
  const linked = inAnyCase(useSearchParams().get("strategy"), ENGINE_IDS);
  const [followed, setFollowed] = useState(linked);
  const [engine, showEngine] = useState<EngineId>(linked ?? "grid");
  if (linked !== followed) {
    setFollowed(linked);
    if (linked) showEngine(linked);
  }
  return { engine, showEngine };
}
