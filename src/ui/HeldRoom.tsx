import { type ReactNode, useState } from "react";
import { View } from "react-native";

interface HeldRoomProps {
  /** The next content is on its way. */
  held: boolean;
  /** How much there is to hold at first. */
  room?: number;
  children: ReactNode;
}

/** Keeps the room of its last content until the next is there, so that nothing below it moves. */
export function HeldRoom({ held, room = 0, children }: HeldRoomProps) {
  const [height, setHeight] = useState(room);
  if (!held && !children) return null;
  return (
    <View
      style={held && { minHeight: height }}
      onLayout={({ nativeEvent }) => {
        if (!held) setHeight(nativeEvent.layout.height);
      }}
    >
      {children}
    </View>
  );
}
