/*
 * Joins the button that starts or stops a shared screen with the picker that asks what to share.
 * One piece of state, whether the picker is open, ties them together: the button and the menu item
 * set it, and a choice clears it and hands the id to the call. The menu item is there while
 * something is shared, as by then a press on the button stops the sharing.
 */
import { useEffect, useState } from "react";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { ScreenShareIcon } from "@/renderer/design/foundation/icons/icons";
import { CallControlButton } from "./call-control-button";
import { CallMenuControl } from "./call-menu-control";
import { ScreenSharePicker } from "./screen-share-picker";

type Props = Readonly<{
  call: Pick<GroupCallController, "shareScreen" | "screenSources" | "restScreen">;
  sharing: boolean;
  /** The id of what is shared. */
  current: string | undefined;
  /** Nothing can be shared now. */
  waits: boolean;
  changing: boolean;
  openSettings: (() => void) | undefined;
}>;

export function ScreenShareControl({ call, sharing, current, waits, changing, openSettings }: Props) {
  const track = useTrackAction();
  const [isPicking, setPicking] = useState(false);
  // On a shared screen, the picker would show everybody what else is open.
  useEffect(() => {
    if (!isPicking) return;
    call.restScreen(true);
    // Runs when the picker closes, when `call` changes and when the control unmounts, so the rest
    // doesn't outlast the picker that asked for it.
    return () => call.restScreen(false);
  }, [isPicking, call]);
  // What is on its way can be stopped too.
  const isBusy = sharing || changing;
  // Without an id, `shareScreen` stops; with one, as in `onShare` below, it shares that source.
  const stop = track("call_screen_stop", () => call.shareScreen());
  const choose = track("call_screen_choose", () => setPicking(true));
  return (
    <>
      <CallMenuControl
        label={GROUP_CALL_COPY.sharingOptions}
        menu={
          sharing && (
            <MenuItem
              icon={<ScreenShareIcon />}
              onClick={track("call_screen_change", () => setPicking(true))}
            >
              {GROUP_CALL_COPY.shareOther}
            </MenuItem>
          )
        }
      >
        <CallControlButton
          label={isBusy ? GROUP_CALL_COPY.stopSharing : GROUP_CALL_COPY.shareScreen}
          style={sharing ? "on" : "quiet"}
          disabled={waits && !isBusy}
          onClick={isBusy ? () => stop() : unlessDoubleClick(choose)}
        >
          <AnimatedIcon icon={ICON_PLANS[isBusy ? "stopSharing" : "screenShare"]} size={20} />
        </CallControlButton>
      </CallMenuControl>
      <ScreenSharePicker
        open={isPicking}
        onOpenChange={setPicking}
        list={call.screenSources}
        current={current}
        openSettings={openSettings}
        onShare={(id) => {
          // This takes effect with the next render, so the call has its new id before the effect
          // above ends the rest.
          setPicking(false);
          call.shareScreen(id);
        }}
      />
    </>
  );
}
