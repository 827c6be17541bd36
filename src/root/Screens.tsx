import { useAuthSession } from "../accounts/authSession";
import { useMarketNotices } from "../data/useMarketNotices";
import { usePlace } from "../platform/router/router";
import { Frame } from "../shell/Frame";
import { screenFor } from "./screenFor";

/** The current place's screen in the one frame. */
export function Screens() {
  const place = usePlace();
  return (
    <>
      <Session />
      <MarketNotices />
      <Frame pageKey={place.pathname + place.search}>{screenFor(place)}</Frame>
    </>
  );
}

/** Watches the market on its own, so that its steady readings redraw nothing else. */
function MarketNotices() {
  useMarketNotices(true);
  return null;
}

/** Asks at the start who is signed in: an account that was left elsewhere goes from every page. */
function Session() {
  useAuthSession();
  return null;
}
