/*
 * Puts the hand, the background blur and the audio devices behind one button, and draws nothing
 * when the call offers none of them. Whether the menu is open is kept here, because two sources
 * change it: the menu itself, and a hook that ends it when the pointer leaves the floating window
 * or a press lands in the application's window.
 */
import { useEffect, useState } from "react";
import { CallControlButton } from "@/renderer/calls/controls/call-control-button";
import { BlurBackgroundItem } from "@/renderer/calls/controls/camera-control";
import { waitsFor } from "@/renderer/calls/controls/control-bar-state";
import { audioDeviceGroups } from "@/renderer/calls/controls/device-menu-groups";
import { toggleFaces } from "@/renderer/calls/controls/toggle-faces";
import type { AudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem, MenuSeparator } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { CameraIcon, MoreIcon } from "@/renderer/design/foundation/icons/icons";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import type { FloatingControlProps } from "./floating-controls-state";

type Props = FloatingControlProps & Readonly<{ audioDevices: AudioDeviceChoices | undefined }>;

/** What has no button of its own in the small window. */
export function FloatingMoreMenu({ call, state, look, audioDevices }: Props) {
  const track = useTrackAction();
  const [isOpen, setOpen] = useState(false);
  // Stands above the early return, since hooks must run in the same order on every render.
  useEndElsewhere(isOpen, setOpen);
  const { supports, hasOthers, handRaised } = state;
  // Someone left alone with a raised hand keeps the item, so that they can still lower it.
  const hasHand = supports.hand && (hasOthers || handRaised);
  const groups = audioDeviceGroups(audioDevices);
  if (!hasHand && !supports.backgroundBlur && !groups) return null;

  // The face shows what a click will do: with the hand down it reads "Raise hand", and the click
  // asks for setHand(true).
  const { label, icon, action } = HAND_FACES[handRaised ? "on" : "off"];
  const menu = (
    <>
      {hasHand && (
        <MenuItem
          icon={icon}
          disabled={state.phase !== "connected" || waitsFor(state, "hand")}
          onClick={track(action, () => call.setHand(!handRaised), { look })}
        >
          {label}
        </MenuItem>
      )}
      {supports.backgroundBlur && (
        <BlurBackgroundItem {...{ call, state }} properties={{ look }} icon={<CameraIcon size={16} />} />
      )}
      {(hasHand || supports.backgroundBlur) && groups && <MenuSeparator />}
      {groups}
    </>
  );
  return (
    <Menu
      menu={menu}
      side="top"
      align="end"
      open={isOpen}
      onOpenChange={(opens) => {
        setOpen(opens);
        // track builds a handler, so it is called right away. Closing isn't reported here.
        if (opens) track("call_more_open", undefined, { look })();
      }}
    >
      <CallControlButton size="regular" label={GROUP_CALL_COPY.more}>
        <MoreIcon size={16} />
      </CallControlButton>
    </Menu>
  );
}

const HAND_FACES = toggleFaces(16).hand;

/** However close the menu lies to the window's edge, a hand that slips over it comes back within that. */
const SLIP_MS = 500;

/** The floating window never has the focus, and so hears of no press elsewhere. */
function useEndElsewhere(isOpen: boolean, setOpen: (isOpen: boolean) => void): void {
  // The window this is drawn in, whereas the bare window below is the application's.
  const view = useOwnerWindow();
  useEffect(() => {
    if (!isOpen) return undefined;
    const ending = new AbortController();
    const { signal } = ending;
    const { documentElement: page } = view.document;
    const end = () => setOpen(false);
    let leaving: number | undefined;
    const stay = () => view.clearTimeout(leaving);
    // Back after 300 ms, the pointer cancels the timer through stay; after 600 ms the menu has
    // closed.
    const leave = () => {
      leaving = view.setTimeout(end, SLIP_MS);
    };
    page.addEventListener("mouseleave", leave, { signal });
    page.addEventListener("mouseenter", stay, { signal });
    // A finger leaves nothing.
    window.addEventListener("pointerdown", end, { signal, capture: true });
    // Clearing the timer matters too: one left over from this opening could end a menu opened
    // again within half a second.
    return () => {
      ending.abort();
      stay();
    };
  }, [isOpen, view, setOpen]);
}
