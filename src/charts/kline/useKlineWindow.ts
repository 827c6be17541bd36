import { type RefObject, useEffect, useState } from "react";
import { keepEqual } from "../../platform/keepEqual";
import { createStore, useStore } from "../../platform/stores/createStore";
import { type Bookmark, bookmark, newest, openAt } from "./bookmark";
import { createMotion, glideDistance, glideTime } from "./createMotion";
import {
  approachEnd,
  END_GAP,
  keepOnBars,
  reveal,
  slide,
  type TimeWindow,
  visibleBars,
  zoom,
} from "./timeWindow";

/** What a chart leaves with its page, to open again where it was. */
export interface KlineMemory extends Bookmark {
  seriesKey: string;
}

interface Settings {
  bars: readonly { time: number }[];
  /** Bars of another key are another chart, which opens at its newest bars. */
  seriesKey: string;
  /** Of the area that the bars are drawn in. */
  width: number;
  memory: RefObject<KlineMemory | null>;
  onNeedOlder(): void;
}

const RETURN_MS = 320;

/** The stretch of time that a chart shows, and the ways to change it. */
export function useKlineWindow({ bars, seriesKey, width, memory, onNeedOlder }: Settings) {
  const [place] = useState(() => createPlace(memory));
  const [gliding] = useState(createMotion);
  const [returning] = useState(createMotion);
  useEffect(() => gliding.stop, [gliding]);
  useEffect(() => returning.stop, [returning]);

  const windowOf = (held: KlineMemory | null) =>
    openAt(held?.seriesKey === seriesKey ? held : newest(held?.slot), width, bars);

  const change = (next: (window: TimeWindow) => TimeWindow) => {
    const changed = keepOnBars(next(windowOf(place.get())), width, bars.length);
    place.set(keepEqual(place.get(), { ...bookmark(changed, width, bars), seriesKey }));
  };
  const drag = (distance: number) => {
    returning.stop();
    change((window) => slide(window, width, distance));
  };
  const spread = (factor: number, x: number) => {
    returning.stop();
    change((window) => zoom(window, width, factor, x));
  };

  /** Older bars are asked for once the picture stands still, since their arrival redraws it all. */
  const rest = () => {
    if (visibleBars(windowOf(place.get()), bars.length).from === 0) onNeedOlder();
  };

  const show = (index: number) => {
    gliding.stop();
    returning.stop();
    change((window) => reveal(window, index));
    rest();
  };

  /** Goes on at a speed in units a second, ever slower. */
  const glide = (speed: number) => {
    let gone = 0;
    const step = (ms: number) => {
      const distance = glideDistance(speed, ms);
      drag(distance - gone);
      gone = distance;
    };
    gliding.start(glideTime(speed), step, rest);
  };

  /** Widens the bars around the newest one, or around the middle when that is out of view. */
  const zoomBy = (factor: number) => {
    gliding.stop();
    const { atLatest } = visibleBars(windowOf(place.get()), bars.length);
    spread(factor, atLatest ? width - END_GAP : width / 2);
    rest();
  };

  /** A tap too many doesn't end this halfway, as it does a glide. */
  const latest = () => {
    gliding.stop();
    let gone = 0;
    returning.start(RETURN_MS, (ms) => {
      const way = 1 - (1 - ms / RETURN_MS) ** 3;
      change((window) => approachEnd(window, width, bars.length, (way - gone) / (1 - gone)));
      gone = way;
    });
  };

  const window = windowOf(useStore(place.drawn));
  return { window, stop: gliding.stop, drag, spread, glide, zoomBy, latest, show };
}

/**
 * A chart's place, which its page remembers when the chart is gone. It is drawn once a frame,
 * however many fingers move meanwhile.
 */
function createPlace(memory: RefObject<KlineMemory | null>) {
  const drawn = createStore(memory.current);
  let place = memory.current;
  let frame: number | null = null;
  const draw = () => {
    frame = null;
    drawn.set(place);
  };
  return {
    drawn,
    get: () => place,
    set(next: KlineMemory | null) {
      place = next;
      memory.current = next;
      if (frame === null) frame = requestAnimationFrame(draw);
    },
  };
}
