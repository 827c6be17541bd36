/** Font families: the phone's own, so there is nothing to load and Chinese is covered. */
export const F = { proto: "sans-serif", mono: "monospace" } as const;
