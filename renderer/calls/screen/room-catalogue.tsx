import type { RoomId } from "@/renderer/calls/records/call-rooms";
import type { MenuRadioOption } from "@/renderer/design/composites/menus/menu-items";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import { WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { RoomBuilder } from "@/renderer/rooms/engine/room";

/** A room that is drawn behind the call, with the scheme and the ground that the call's screen takes for it. */
export type RoomEntry = Readonly<{
  label: string;
  icon: IconComponent;
  scheme: "dark" | "light";
  backdrop: string;
  /** With the room's code, which loads when the room is first shown. */
  load(): Promise<RoomBuilder>;
}>;

export type RoomCatalogue = Readonly<Partial<Record<RoomId, RoomEntry>>>;

/** In the order in which they are offered. A call that is set to a room without an entry shows its people. */
export const ROOM_CATALOGUE: RoomCatalogue = {};

const ICON_PX = 16;

export const ROOM_CHOICES: readonly MenuRadioOption<RoomId>[] = [
  {
    value: "gallery",
    label: rendererCopy["group_call.room.name.default"],
    icon: <WidgetsIcon size={ICON_PX} />,
  },
  ...(Object.entries(ROOM_CATALOGUE) as [RoomId, RoomEntry][]).map(([value, { label, icon: Icon }]) => ({
    value,
    label,
    icon: <Icon size={ICON_PX} />,
  })),
];
