/** How fast a glide slows down: after this many milliseconds, a third of its speed is left. */
const GLIDE_MS = 325;

/** Slower than this, in units a second, it stands still. */
const STILL = 12;

/** How far a glide has come after `ms`, when it began with `speed` units a second. */
export function glideDistance(speed: number, ms: number): number {
  return (speed / 1000) * GLIDE_MS * (1 - Math.exp(-ms / GLIDE_MS));
}

export function glideTime(speed: number): number {
  return GLIDE_MS * Math.max(0, Math.log(Math.abs(speed) / STILL));
}

/** Moves something frame by frame, one movement at a time. */
interface Motion {
  /** Calls `step` each frame with the milliseconds since the start; `end` unless it was stopped. */
  start(lastsMs: number, step: (ms: number) => void, end?: () => void): void;
  stop(): void;
}

export function createMotion(): Motion {
  let frame = 0;
  const stop = () => cancelAnimationFrame(frame);
  return {
    stop,
    start(lastsMs, step, end) {
      stop();
      const begin = performance.now();
      const next = () => {
        const ms = Math.min(performance.now() - begin, lastsMs);
        if (ms < lastsMs) frame = requestAnimationFrame(next);
        step(ms);
        if (ms === lastsMs) end?.();
      };
      frame = requestAnimationFrame(next);
    },
  };
}
