import { Component, createRef, type ReactNode } from "react";
import { Dimensions, View } from "react-native";
import { type PageScroll, ScrollContext } from "./pageScroll";

interface HeldPlaceProps {
  /** What stands above it still changes after a press. */
  isFollowing?: boolean;
  /** The page's link has led here, which holds it like a press. */
  isLedTo?: boolean;
  children: ReactNode;
}

/**
 * Stays where it is seen while what stands above it follows a press in it, as a browser does by itself
 * and a phone doesn't. A class, since only these can measure what is about to change.
 */
export class HeldPlace extends Component<HeldPlaceProps> {
  static override readonly contextType = ScrollContext;
  private readonly view = createRef<View>();
  /** The one that was touched last. */
  private static held: HeldPlace | null = null;

  override componentDidMount(): void {
    if (this.props.isLedTo) HeldPlace.held = this;
  }

  override getSnapshotBeforeUpdate(): number | null {
    return HeldPlace.held === this ? this.top() : null;
  }

  override componentDidUpdate(_: HeldPlaceProps, __: unknown, before: number | null): void {
    if (before === null) return;
    const { scrollBy } = this.context as PageScroll;
    if (before < Dimensions.get("window").height) scrollBy(this.top() - before);
    if (!this.props.isFollowing) HeldPlace.held = null;
  }

  /** Hears of every touch and leaves it to what was touched. */
  private readonly touched = (): boolean => {
    HeldPlace.held = this;
    return false;
  };

  override render(): ReactNode {
    return (
      <View ref={this.view} onStartShouldSetResponderCapture={this.touched}>
        {this.props.children}
      </View>
    );
  }

  private top(): number {
    return this.view.current?.getBoundingClientRect().top ?? 0;
  }
}
