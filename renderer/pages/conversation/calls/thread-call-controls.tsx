import type { ReactNode } from "react";
import { CallActionButton } from "@/renderer/calls/controls/call-action-button";
import { CallJoinPrompt } from "@/renderer/calls/status/call-join-prompt";
import { ThreadCallButton } from "@/renderer/calls/status/thread-call-button";
import { firstNameOf } from "@/renderer/chat/model/person-names";
import { assistantAnswersEveryMessage, type Thread } from "@/renderer/chat/model/thread";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";
import type { ThreadGroupCall } from "./use-thread-group-call";

type Needs = Readonly<{
  thread: Thread | undefined;
  members: MemberDirectory;
  viewerId: string;
  groupCall: ThreadGroupCall | undefined;
  /** Where the thread has no call of its own. */
  callVesk: (() => void) | undefined;
  /** The assistant's, while it rings here. */
  veskCall: Pick<ThreadGroupCall, "ringing" | "join" | "decline"> | undefined;
}>;

export function threadCallControls({ thread, members, viewerId, groupCall, callVesk, veskCall }: Needs) {
  const offered = veskCall ?? groupCall;
  return {
    button: callButton(),
    /** Always the same element, which then unfolds and folds. */
    join: (
      <CallJoinPrompt
        threadId={thread?.id}
        state={groupCall?.button ?? { kind: "start" }}
        ringing={offered?.ringing}
        onJoin={() => offered?.join()}
        onDecline={offered?.decline}
      />
    ),
    /** Whoever has the link can join the call, also from outside the group. */
    hasLink:
      groupCall !== undefined &&
      groupCall.button.kind !== "start" &&
      thread?.kind === "group" &&
      !thread.externalChannel,
  };

  function callButton(): ReactNode {
    if (groupCall) {
      const callee = thread && callCallee(thread, members, viewerId);
      return <ThreadCallButton state={groupCall.button} callee={callee} onClick={groupCall.open} />;
    }
    return (
      callVesk && (
        <CallActionButton
          label={rendererCopy["command_menu.call_vesk"]}
          elementId="call_start"
          onClick={callVesk}
        />
      )
    );
  }
}

/** Nobody in particular where a thread with the assistant is shared: the others are told of the call, but it doesn't ring. */
function callCallee(thread: Thread, members: MemberDirectory, viewerId: string): string | undefined {
  if (assistantAnswersEveryMessage(thread)) return rendererCopy["chat.agent.name"];
  if (thread.kind === "private") return undefined;
  if (thread.kind !== "direct") return "group";
  const other = [...members.values()].find(({ id }) => id !== viewerId);
  return other && firstNameOf(other);
}
