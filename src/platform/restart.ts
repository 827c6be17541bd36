import { createSignal } from "./stores/createSignal";

const restarts = createSignal<[]>();

/** Remounts the providers and screens. Storage, history and module stores stay. */
export const restartApp = () => restarts.tell();

export const onRestart = restarts.listen;
