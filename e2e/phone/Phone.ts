import { createContext, runInContext } from "node:vm";
import { expoModules, madeUp, toolkitModule } from "./nativeModules";

/** A view as the toolkit hands it to the phone. */
interface DrawnView {
  props: Record<string, unknown>;
  children: DrawnView[];
  /** What the toolkit knows the view by. */
  handle: unknown;
}

/**
 * What the phone's engine lacks: among it, Chinese by the name that the app has for it, and dates that
 * know the time zone after a journey.
 */
const ENGINE = `
  for (const name of Object.getOwnPropertyNames(Date.prototype)) {
    if (/^(get|set)(?!UTC|Time$)/.test(name)) delete Date.prototype[name];
  }
  for (const name of Object.getOwnPropertyNames(Intl)) {
    if (!/Collator|(DateTime|Number)Format|getCanonicalLocales/.test(name)) delete Intl[name];
  }
  for (const name of ["DateTimeFormat", "NumberFormat"]) {
    Intl[name] = class extends Intl[name] {
      constructor(locale, options) {
        super(locale === "zh-CN" ? "fr" : locale, options);
      }
    };
  }
`;

/** A style that a phone takes otherwise than a browser, where the app was tried. */
function mistakenStyle(kind: string, props: Record<string, unknown>): string | null {
  if (props.flex && props.flexBasis === "auto") return 'Beside flex, the basis "auto" is none';
  if (kind === "RCTText" && props.pointerEvents) return "A text takes every touch";
  return null;
}

type TellEvent = (handle: unknown, event: string, details: object) => void;

/**
 * Runs the phone's bundle without a phone: the app and its toolkit as they are, on a drawing
 * surface that only keeps what is drawn, and on native modules that do the least.
 */
export class Phone {
  /** Errors and warnings since the start. */
  readonly complaints: string[] = [];
  /** As they were handed to the phone's network layer. */
  readonly requests: RequestInit[] = [];
  /** The colour of its own buttons. */
  buttons = "default";
  private views: DrawnView[] = [];
  /** Of what was drawn, the phone has each view a moment later. */
  private shown: DrawnView[] = [];
  private spoken: DrawnView | undefined;
  private readonly laidOut = new Set<unknown>();
  /** What the toolkit knows the drawn app by. */
  private root = 1;
  private tell: TellEvent = () => {};
  private readonly world = createContext();

  /** `stored` is what the phone keeps: its store and its files. It outlives the run. */
  constructor(bundle: string, siteOrigin: string, stored: Map<string, string>) {
    const complain = (...said: unknown[]) => {
      // The toolkit misses the phone's list of view kinds, which no drawing needs.
      if (!String(said[0]).includes("getViewManagerConfig")) this.complaints.push(said.join(" "));
    };
    Object.assign(this.world, {
      console: { ...console, log() {}, warn: complain, error: complain },
      setTimeout,
      clearTimeout,
      setInterval,
      clearInterval,
      setImmediate,
      requestAnimationFrame: setImmediate,
      cancelAnimationFrame: clearImmediate,
      TextEncoder,
      nativePerformanceNow: () => performance.now(),
      nativeFabricUIManager: this.drawingSurface(),
      __turboModuleProxy: toolkitModule,
      nativeModuleProxy: madeUp(toolkitModule),
      expo: expoModules(siteOrigin, stored, this.requests, (style) => {
        this.buttons = style;
      }),
      RN$Bridgeless: true,
      RN$handleException: (error: Error) => {
        complain(error.stack);
        return true;
      },
      RN$registerCallableModule: (name: string, load: () => unknown) => {
        this.world[name] = load;
      },
    });
    this.run(ENGINE);
    this.run(bundle);
    if (this.complaints.length > 0) throw new Error(this.complaints.join("\n"));
    this.drawApp();
  }

  private drawApp(): void {
    this.run(`AppRegistry().runApplication("main", { rootTag: ${this.root}, initialProps: {} })`);
  }

  /** As after a change of its font or its display. */
  drawAppAnew(): void {
    this.run(`RN$stopSurface(${this.root})`);
    this.root += 10;
    this.views = [];
    this.buttons = "default";
    this.drawApp();
  }

  open(place: string): void {
    this.run(`location.assign(${JSON.stringify(place)})`);
  }

  /** As a screen reader does it. */
  press(testID: string): void {
    this.tell(this.find(testID).handle, "topClick", {});
  }

  /** Touches the innermost of a view, at a time of the screen's clock. All that is tapped lies in one place. */
  tap(testID: string, timestamp: number): void {
    const views = this.drawn([this.find(testID)]);
    const innermost = views.findLast(({ props }) => props.text === undefined);
    const touch = { identifier: 0, pageX: 100, pageY: 100, timestamp };
    const changed = { ...touch, changedTouches: [touch] };
    this.tell(innermost?.handle, "topTouchStart", { ...changed, touches: [touch] });
    this.tell(innermost?.handle, "topTouchEnd", { ...changed, touches: [] });
  }

  /** Fills fields before any of them is drawn anew, as a password manager does. */
  fill(testIDs: string[], text: string): void {
    for (const { handle } of testIDs.map((testID) => this.find(testID))) {
      this.tell(handle, "topChange", { text, eventCount: 1 });
    }
  }

  enter(testID: string): void {
    this.tell(this.find(testID).handle, "topSubmitEditing", {});
  }

  /** Tells each view that asks for it, once, that it is as wide as the screen's column. */
  private layOut(): void {
    for (const { props, handle } of this.drawn()) {
      if (!props.onLayout || this.laidOut.has(handle)) continue;
      this.laidOut.add(handle);
      this.tell(handle, "topLayout", { layout: { x: 0, y: 0, width: 358, height: 200 } });
    }
  }

  private find(testID: string): DrawnView {
    const view = this.drawn().find(({ props }) => props.testID === testID);
    if (!view) throw new Error(`Nothing drawn is called ${testID}`);
    return view;
  }

  /** Whether a screen reader was led into a view. */
  isReaderIn(testID: string): boolean {
    return this.drawn([this.find(testID)]).some(({ handle }) => handle === this.spoken?.handle);
  }

  /** Shows a keyboard of a height above the system's bar, or takes it away. */
  setKeyboard(height: number | null): void {
    const event = height === null ? "keyboardDidHide" : "keyboardDidShow";
    const details = JSON.stringify({ endCoordinates: { height: height ?? 0 } });
    this.run(`__rctDeviceEventEmitter.emit("${event}", ${details})`);
  }

  /** Whether some view is drawn with a setting. */
  draws(setting: string, value: unknown): boolean {
    return this.drawn().some(({ props }) => props[setting] === value);
  }

  /** All that can be read, from top to bottom. */
  text(): string {
    return this.drawn()
      .map(({ props }) => props.text)
      .filter(Boolean)
      .join("\n");
  }

  private run(code: string): void {
    runInContext(code, this.world);
  }

  private drawn(views = this.views): DrawnView[] {
    return views.flatMap((view) => [view, ...this.drawn(view.children)]);
  }

  private drawingSurface() {
    const withProps = (view: DrawnView, props: object): DrawnView => ({
      ...view,
      props: { ...view.props, ...props },
    });
    const emptied = (view: DrawnView): DrawnView => ({ ...view, children: [] });
    return {
      createNode: (_tag: number, kind: string, _root: number, props: object, handle: unknown) => {
        const view = withProps({ props: {}, children: [], handle }, props);
        const mistake = mistakenStyle(kind, view.props);
        if (mistake) this.complaints.push(`${mistake}: ${JSON.stringify(view.props)}`);
        return view;
      },
      cloneNodeWithNewProps: withProps,
      cloneNodeWithNewChildren: emptied,
      cloneNodeWithNewChildrenAndProps: (view: DrawnView, props: object) =>
        emptied(withProps(view, props)),
      appendChild: (view: DrawnView, child: DrawnView) => view.children.push(child),
      createChildSet: () => [],
      appendChildToSet: (views: DrawnView[], view: DrawnView) => views.push(view),
      completeRoot: (root: number, views: DrawnView[]) => {
        if (root !== this.root) return;
        this.views = views;
        setImmediate(() => {
          this.shown = views;
          this.layOut();
        });
      },
      registerEventHandler: (tell: TellEvent) => {
        this.tell = tell;
      },
      dispatchCommand() {},
      setIsJSResponder() {},
      sendAccessibilityEvent: ({ handle }: DrawnView) => {
        this.spoken = this.drawn(this.shown).find((view) => view.handle === handle) ?? this.spoken;
      },
    };
  }
}
