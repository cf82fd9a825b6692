import type { CallBubble, CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type AssistantTileModel = Readonly<{
  /** The assistant's own part in the call. */
  vesk: CallParticipant | undefined;
  away: boolean;
  /** For this device, or in a group's call for everybody. */
  silenced: boolean;
  /** Missing while it joins. */
  live: CallParticipant | undefined;
  status: string;
  bubble: CallBubble | undefined;
  speaking: boolean;
  /** Nothing about the assistant can be changed now. */
  changing: boolean;
  invites: boolean;
  actions:
    | Readonly<{ kind: "personal"; vesk: CallParticipant }>
    | Readonly<{ kind: "shared"; vesk: CallParticipant; manages: boolean }>
    | Readonly<{ kind: "none" }>;
}>;

type Options = Readonly<{
  /** It is a group's call, and everybody in it hears the same assistant. */
  shared: boolean;
  manages: boolean;
  bubbles: boolean;
}>;

export function readAssistantTile(
  state: GroupCallState,
  { shared, manages, bubbles }: Options,
): AssistantTileModel {
  const { participants, phase, assistant, changing } = state;
  const vesk = participants.find(({ isAssistant }) => isAssistant);
  const joining = assistant === "joining";
  // The service has let it in, and the room doesn't know yet.
  const waiting = !vesk && assistant === "listening";
  const away = !vesk && !joining && !waiting && phase !== "connecting";
  const silencedHere = vesk !== undefined && state.silenced.has(vesk.id);
  const silenced = silencedHere || (shared && vesk?.isMutedForEveryone === true);
  const muted = silenced || vesk?.isMutedForEveryone === true;
  const speaking = vesk?.isSpeaking === true && !silenced;
  const controls = manages && (!shared || state.supports.assistant);
  return {
    vesk,
    away,
    silenced,
    live: joining ? undefined : vesk,
    status:
      phase === "connecting"
        ? rendererCopy["voice_call.connecting"]
        : assistantStatusText(state, vesk, { joining, muted, waiting }),
    bubble: bubbles && !speaking ? vesk?.bubble : undefined,
    speaking,
    changing: changing.has("assistant") || phase !== "connected",
    invites: away && controls,
    actions: actionsOf(vesk, shared, controls, silencedHere),
  };
}

function actionsOf(
  vesk: CallParticipant | undefined,
  shared: boolean,
  manages: boolean,
  silencedHere: boolean,
): AssistantTileModel["actions"] {
  // Whoever silenced it in their own call, which went on with others, may always hear it again.
  if (vesk && shared && (manages || silencedHere)) return { kind: "shared", vesk, manages };
  return vesk && manages ? { kind: "personal", vesk } : { kind: "none" };
}

function assistantStatusText(
  { assistant }: Pick<GroupCallState, "assistant">,
  vesk: CallParticipant | undefined,
  { joining, muted, waiting }: Readonly<{ joining: boolean; muted: boolean; waiting: boolean }>,
): string {
  if (joining) return rendererCopy["group_call.assistant.status.joining"];
  if (waiting) return rendererCopy["group_call.assistant.status.waiting"];
  if (!vesk) {
    return rendererCopy[
      assistant === "failed" ? "group_call.assistant.status.failed" : "group_call.assistant.status.absent"
    ];
  }
  if (assistant === "stopping") return rendererCopy["group_call.assistant.status.leaving"];
  if (muted) return rendererCopy["group_call.assistant.status.muted"];
  if (vesk.isSpeaking) return rendererCopy["voice_call.speaking"];
  if (vesk.isWorking) return vesk.activity ?? rendererCopy["chat.tool.activity.title.working"];
  return rendererCopy["voice_call.listening"];
}
