import { Component, createRef, type ReactNode } from "react";
import { Dimensions, View } from "react-native";
import type { PageScroll } from "../../ui";

interface HeldPlaceProps {
  scrollBy: PageScroll["scrollBy"];
  /** What stands above it still follows a press. */
  isFollowing: boolean;
  children: ReactNode;
}

/**
 * Stays where it is seen while what stands above it follows a press in it. A class, since only these
 * can measure what is about to change.
 */
export class HeldPlace extends Component<HeldPlaceProps> {
  private readonly view = createRef<View>();
  private isHeld = false;

  /** To be called before the change that a press makes. */
  hold(): void {
    this.isHeld = true;
  }

  override getSnapshotBeforeUpdate(): number | null {
    return this.isHeld ? this.top() : null;
  }

  override componentDidUpdate(_: HeldPlaceProps, __: unknown, before: number | null): void {
    if (before === null) return;
    if (before < Dimensions.get("window").height) this.props.scrollBy(this.top() - before);
    this.isHeld = this.props.isFollowing;
  }

  override render(): ReactNode {
    return <View ref={this.view}>{this.props.children}</View>;
  }

  private top(): number {
    return this.view.current?.getBoundingClientRect().top ?? 0;
  }
}
