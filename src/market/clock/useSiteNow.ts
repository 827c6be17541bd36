import { useEffect, useState } from "react";
import { siteAhead, siteNow } from "./siteNow";

/** `siteNow()`, taken again after as many milliseconds and whenever the phone's clock proves wrong. */
export function useSiteNow(everyMs: number): number {
  const [now, setNow] = useState(siteNow);
  useEffect(() => {
    const read = () => setNow(siteNow());
    const timer = setInterval(read, everyMs);
    const stopListening = siteAhead.subscribe(read);
    return () => {
      clearInterval(timer);
      stopListening();
    };
  }, [everyMs]);
  return now;
}
