/** Tells other instances of the app what changed under them. A phone has only one. */
const DATA_CHANNEL = "halvoquin-browser-data";

const RUN_ID = Math.random().toString(36).slice(2);

/** The device's data was replaced or cleared. */
export function announceDataReplaced(): void {
  post("replaced");
}

/** Somebody else is signed in now, or nobody. */
export function announceOwnerChanged(): void {
  post({ ownerChangedBy: RUN_ID });
}

function post(message: unknown): void {
  const channel = new BroadcastChannel(DATA_CHANNEL);
  channel.postMessage(message);
  channel.close();
}
