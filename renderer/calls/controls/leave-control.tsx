import { useState } from "react";
import { callButton } from "@/renderer/calls/buttons-in-reach";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isGroupCallConnected } from "@/renderer/calls/records/group-call-state";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { HangUpIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { CallControlButton } from "./call-control-button";
import { CallMenuControl } from "./call-menu-control";
import { type ControlBarState, waitsFor } from "./control-bar-state";

type Props = Readonly<{
  call: Pick<GroupCallController, "leave" | "endCall">;
  state: Pick<ControlBarState, "phase" | "changing" | "supports" | "hosts">;
}>;

/** The host may also end the call for everyone. */
export function LeaveControl({ call, state }: Props) {
  const { changing, supports, hosts } = state;
  const track = useTrackAction();
  const [isAsking, setAsking] = useState(false);
  const canEnd = supports.endCall === true && hosts;
  // The host may change while the question shows, and it must not come back by itself.
  if (isAsking && !(canEnd && isGroupCallConnected(state))) setAsking(false);

  return (
    <>
      <CallMenuControl
        label={GROUP_CALL_COPY.leaveOptions}
        menu={
          canEnd && (
            <MenuItem
              disabled={waitsFor(state, "end") || changing.has("host")}
              onClick={track("call_end_everyone_open", () => setAsking(true))}
            >
              {GROUP_CALL_COPY.endEveryone}
            </MenuItem>
          )
        }
      >
        <CallControlButton
          {...callButton("leave")}
          label={GROUP_CALL_COPY.leave}
          style="hangUp"
          onClick={track("call_end", () => void call.leave())}
        >
          <HangUpIcon size={20} />
        </CallControlButton>
      </CallMenuControl>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={GROUP_CALL_COPY.endEveryoneTitle}
        description={GROUP_CALL_COPY.endEveryoneDescription}
        confirmLabel={GROUP_CALL_COPY.endEveryone}
        onConfirm={track("call_end_everyone", () => call.endCall())}
      />
    </>
  );
}
