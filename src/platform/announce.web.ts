// The toolkit says nothing in a browser, whose screen readers speak what changes in such a place.
const place = document.createElement("div");
place.ariaLive = "polite";
place.style.cssText =
  "position: fixed; top: 0; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)";
document.body.append(place);

export function announce(text: string): void {
  place.textContent = text;
}
