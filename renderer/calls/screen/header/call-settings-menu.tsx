/*
 * Builds the menu that sets how a call is held and which room it is shown in. The mode goes to the
 * controller and the room to `room.pick`, and the marked entries come from the state, so a choice
 * shows as made only once the state says so. Both parts are optional, and the separator appears
 * only between the two.
 */
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { ROOM_CHOICES } from "@/renderer/calls/screen/room-catalogue";
import type { CallRoomState } from "@/renderer/calls/screen/use-call-room";
import { Menu } from "@/renderer/design/composites/menus/menu";
import {
  MenuItem,
  MenuRadioGroup,
  MenuSeparator,
  Submenu,
} from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { PaletteIcon, SettingsIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/**
 * The values serve this menu alone. The controller takes a boolean, so they are translated on the
 * way in and out.
 */
const CALL_MODE_CHOICES = [
  { value: "conversation", label: rendererCopy["group_call.auditorium.conversation"] },
  { value: "auditorium", label: rendererCopy["group_call.auditorium.name"] },
] as const;

type Props = Readonly<{
  /**
   * Narrowed to what the menu uses, as is `room` below, so that it can be rendered with little
   * more than the state.
   */
  call: Pick<GroupCallController, "setAuditorium">;
  state: GroupCallState;
  room: Pick<CallRoomState, "kind" | "pick">;
  offersMode: boolean;
  offersRooms: boolean;
}>;

/** How the call is held, and where. */
export function CallSettingsMenu({ call, state, room, offersMode, offersRooms }: Props) {
  const track = useTrackAction();
  // The button that opens the menu is disabled unless the call is connected and no change of mode
  // or host is under way, so a choice can't be made on top of an unfinished one.
  const { phase, changing, auditorium } = state;
  // "auditorium" becomes true, and "conversation" false.
  const chooseMode = track("call_auditorium_toggle", (mode: string) =>
    call.setAuditorium(mode === "auditorium"),
  );
  return (
    <Menu
      align="end"
      menu={
        <>
          {offersMode && (
            <MenuRadioGroup
              label={rendererCopy["group_call.auditorium.mode"]}
              options={CALL_MODE_CHOICES}
              value={auditorium ? "auditorium" : "conversation"}
              onValueChange={chooseMode}
              closesOnPick
            />
          )}
          {offersMode && offersRooms && <MenuSeparator />}
          {offersRooms && <RoomsSubmenu state={state} room={room} />}
        </>
      }
    >
      <IconButton
        label={rendererCopy["group_call.auditorium.settings"]}
        variant="tint"
        tooltipSide="bottom"
        disabled={phase !== "connected" || changing.has("auditorium") || changing.has("host")}
        focusableWhenDisabled
      >
        <SettingsIcon size={16} />
      </IconButton>
    </Menu>
  );
}

/**
 * An auditorium has no choice of rooms: a single disabled entry says so in place of the list.
 * Otherwise the label tells whom a choice affects, everyone or just this device.
 */
function RoomsSubmenu({ state, room }: Pick<Props, "state" | "room">) {
  const track = useTrackAction();
  // `track` returns a handler, which is called at once because the action's name depends on the
  // choice: picking "gallery" is tracked as "call_room_gallery". When no room is drawn, "gallery"
  // is marked even if the state still names another.
  return (
    <Submenu label={rendererCopy["group_call.auditorium.rooms"]} icon={<PaletteIcon size={16} />}>
      {state.auditorium ? (
        <MenuItem disabled>{rendererCopy["group_call.auditorium.rooms_conversation"]}</MenuItem>
      ) : (
        <MenuRadioGroup
          label={state.sharesRoom ? rendererCopy["group_call.room.for_everyone"] : onThisDevice()}
          options={ROOM_CHOICES}
          // A room that can't be shown has left its place to the people.
          value={room.kind ? state.room : "gallery"}
          onValueChange={(choice) => track(`call_room_${choice}`, () => room.pick(choice))()}
          closesOnPick
        />
      )}
    </Submenu>
  );
}

/**
 * Whatever isn't a Mac gets the PC wording.
 */
function onThisDevice(): string {
  return currentPlatform() === "mac"
    ? rendererCopy["group_call.room.on_this_device.mac"]
    : rendererCopy["group_call.room.on_this_device.pc"];
}
