import { CallActionButton } from "@/renderer/calls/controls/call-action-button";
import { peopleCountText } from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";

/** What the person can do about a thread's call. `count` people are in the one that runs. */
export type ThreadCallState =
  Readonly<{ kind: "start" }> | Readonly<{ kind: "join"; count: number }> | Readonly<{ kind: "return" }>;

type Props = Readonly<{
  state: ThreadCallState;
  /** A name, or "group". Nothing while it isn't known who is called. */
  callee: string | undefined;
  onClick(): void;
}>;

/** Starts a thread's call, joins it or leads back to it, from the conversation's header. */
export function ThreadCallButton({ state, callee, onClick }: Props) {
  return (
    <CallActionButton
      label={labelOf(state, callee)}
      isInCall={state.kind !== "start"}
      elementId={state.kind === "return" ? "call_restore" : "call_join"}
      onClick={onClick}
    />
  );
}

function labelOf(state: ThreadCallState, callee: string | undefined): string {
  switch (state.kind) {
    case "join":
      return `${GROUP_CALL_COPY.joinCall} · ${peopleCountText(state.count)}`;
    case "return":
      return GROUP_CALL_COPY.returnToCall;
    case "start":
      if (!callee) return GROUP_CALL_COPY.startCall;
      return callee === "group" ? GROUP_CALL_COPY.callGroup : GROUP_CALL_COPY.call(callee);
  }
}
