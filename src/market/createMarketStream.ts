import { asRecord, type Fields } from "../platform/fields";
import { isRecent } from "../platform/isRecent";
import { parseJson } from "../platform/requests/requestJson";

const STREAM_QUIET_MS = 5000;
const STREAM_RETRY_MS = 30_000;
const EVENTS = ["book", "quotes", "state"] as const;

/** The site's event stream of prices, where the platform has a client for one. */
export function createMarketStream(take: (event: (typeof EVENTS)[number], data: Fields) => void) {
  let stream: EventSource | null = null;
  let lastEventMs = 0;
  let retry: ReturnType<typeof setTimeout> | undefined;

  /** While events keep arriving, nobody needs to ask for the same figures. */
  function streamLive(): boolean {
    return isRecent(lastEventMs, STREAM_QUIET_MS);
  }

  /** From then on the stream is open while the app is in the foreground. */
  function start(): void {
    if (typeof EventSource === "undefined") return;
    document.addEventListener("visibilitychange", () =>
      document.visibilityState === "hidden" ? closeStream() : openStream(),
    );
    openStream();
  }

  function openStream(): void {
    if (stream || document.visibilityState === "hidden") return;
    clearTimeout(retry);
    try {
      stream = new EventSource("/api/market/stream");
    } catch {
      return;
    }
    follow(stream);
  }

  function follow(opened: EventSource): void {
    for (const name of EVENTS) {
      opened.addEventListener(name, (event) => {
        const data = parseJson(event.data);
        if (stream !== opened || data === undefined) return;
        lastEventMs = Date.now();
        take(name, asRecord(data) ?? {});
      });
    }
    opened.onerror = () => {
      if (stream !== opened || opened.readyState !== EventSource.CLOSED) return;
      closeStream();
      retry = setTimeout(openStream, STREAM_RETRY_MS);
    };
  }

  function closeStream(): void {
    stream?.close();
    stream = null;
    lastEventMs = 0;
  }

  return { streamLive, start };
}
