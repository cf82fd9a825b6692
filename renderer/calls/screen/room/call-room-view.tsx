/*
 * Draws a call's room where the graphics hardware can do it, and otherwise draws nothing and
 * reports the room as failed.
 */
import { useEffect, useEffectEvent } from "react";
import { createLogger } from "@/packages/log/logger";
import { hasHardwareRendering } from "@/renderer/gpu/hardware-rendering";
import { onDemand } from "@/renderer/platform/on-demand";
import { DrawnRoom, type DrawnRoomProps, type OpenEntry } from "./drawn-room";

const log = createLogger("group-call-room");

/** The room in which a call takes place, behind the call's own controls. */
export function CallRoomView(props: Omit<DrawnRoomProps, "open">) {
  const isDrawn = hasHardwareRendering();
  const fail = useEffectEvent(props.onFailed);
  // Reported from an effect, as onFailed may change a parent's state, which mustn't happen during
  // a render.
  useEffect(() => {
    if (isDrawn) return;
    log.info("This Mac draws rooms in software; the call keeps its gallery");
    fail();
  }, [isDrawn]);
  return isDrawn && <DrawnRoom {...props} open={openEntry} />;
}

const roomEngine = onDemand(() => import("@/renderer/rooms/engine/open-room"));

/**
 * Stands outside the component, so that it stays the same function: DrawnRoom closes its room and
 * opens another when `open` changes. The engine and the room's code load side by side, and if
 * either fails, the opening does.
 */
const openEntry: OpenEntry = async ({ load }, opening) => {
  const [{ openRoom }, build] = await Promise.all([roomEngine.load(), load()]);
  return openRoom({ ...opening, build });
};
