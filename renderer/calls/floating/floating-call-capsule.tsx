/*
 * Shows a call as one compact row of picture, name, status and controls. The component follows the
 * call's state and derives the status line from it. The line's text goes into the row's accessible
 * label and the rest into the visible status, so the two agree. The controls get the call itself
 * and follow it on their own.
 */
import type { ReactNode } from "react";
import { CallLevelIndicator, callSpeakerOf } from "@/renderer/calls/controls/call-level-indicator";
import { CallStatusText } from "@/renderer/calls/status/call-status-text";
import { useCallStatusLine } from "@/renderer/calls/status/use-call-status-line";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { FloatingCallControls, type FloatingControlsProps } from "./floating-call-controls";
import { FloatingRow } from "./floating-row";

type Props = FloatingControlsProps &
  Readonly<{
    /** Of the call's thread. */
    title: string;
    /**
     * Gives way to the level indicator when the state has `veskCall` set.
     */
    picture: ReactNode;
  }>;

export function FloatingCallCapsule({ call, title, picture, onExpand, onShareScreen }: Props) {
  const state = useStore(call);
  const { text, ...line } = useCallStatusLine(state);
  // An empty title falls back as well, which `??` would let through.
  const name = title || GROUP_CALL_COPY.title;
  return (
    <FloatingRow
      label={rendererCopy["group_call.floating_label"]({ title: name, status: text })}
      picture={
        state.veskCall ? (
          <CallLevelIndicator
            level={call.level}
            speaker={callSpeakerOf(state)}
            connecting={state.phase === "connecting"}
            size={32}
          />
        ) : (
          picture
        )
      }
      name={name}
      status={<CallStatusText {...line} />}
    >
      <FloatingCallControls call={call} look="capsule" onExpand={onExpand} onShareScreen={onShareScreen} />
    </FloatingRow>
  );
}
