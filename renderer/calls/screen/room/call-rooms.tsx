import type { DrawnRoomProps } from "@/renderer/calls/screen/room/drawn-room";
import { useAppVisible } from "@/renderer/design/foundation/hooks/use-app-visible";
import { useAnimatedItems } from "@/renderer/design/foundation/motion/use-animated-items";
import { CallRoomView } from "./call-room-view";
import styles from "./call-rooms.module.css";
import type { RoomView } from "./use-room-views";

type Props = Pick<DrawnRoomProps, "call" | "state"> & Readonly<{ views: readonly RoomView[] }>;

/** The drawn rooms behind the call's own controls. One that gives way fades out under the next. */
export function CallRooms({ call, state, views }: Props) {
  // Where nobody looks, no fade would end, and the room would go on costing memory.
  const layers = useAnimatedItems(views, useAppVisible());
  return layers.map(({ item: { key, isShown, ...view }, isLeaving, props }) => (
    <div
      key={key}
      {...props}
      inert={isLeaving || !isShown}
      data-shown={isShown || undefined}
      className={styles.layer}
    >
      <CallRoomView {...{ call, state }} {...view} />
    </div>
  ));
}
