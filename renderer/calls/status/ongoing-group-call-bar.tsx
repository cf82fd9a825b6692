import type { ReactNode } from "react";
import { CallBar } from "@/renderer/calls/controls/call-bar";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useStore } from "@/renderer/platform/state/use-store";
import { useOngoingCallBar } from "./use-ongoing-call-bar";

type Props = Readonly<{
  call: GroupCallController;
  /** Of the call's thread. */
  title: string;
  /** In place of what shows who speaks. */
  picture?: ReactNode;
  /** The sidebar shows icons alone. */
  compact: boolean;
  onOpen(): void;
}>;

/** Unfolds in the sidebar while the person takes part in a call. */
export function OngoingGroupCallBar({ call, title, picture, compact, onOpen }: Props) {
  const state = useStore(call);
  const isOpen = isInGroupCall(state);
  const bar = useOngoingCallBar(call, useLastDefined(isOpen ? state : undefined), title);
  return (
    <Reveal open={isOpen}>
      {bar && <CallBar {...bar} indicator={picture ?? bar.indicator} compact={compact} onOpen={onOpen} />}
    </Reveal>
  );
}
