import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** `isIncoming` while it rings here. */
export function callStartedLine(isIncoming: boolean, callerName: string | undefined): string {
  if (isIncoming) return rendererCopy["voice_call.incoming_call"];
  return callerName
    ? rendererCopy["chat.call.started_action"]({ name: callerName })
    : rendererCopy["group_call.call_started"];
}

/** Why the assistant calls, if it says so. */
export function incomingAssistantCallLine({ reason }: Readonly<{ reason: string }>): string {
  return reason.trim() || rendererCopy["voice_call.incoming_call"];
}

/** A group's call goes on without the person, so it is ignored rather than declined. */
export function incomingCallActionLabels(isDirect: boolean): Readonly<{ answer: string; decline: string }> {
  return {
    answer: rendererCopy["group_call.join"],
    decline: rendererCopy[isDirect ? "voice_call.decline" : "group_call.ignore"],
  };
}

/** For the ringing card, which says itself that a call comes in. */
export function incomingCallNoticeLabels(
  isDirect: boolean,
  line: string,
): Readonly<{ line: string; answer: string; decline: string }> {
  const { answer, decline } = incomingCallActionLabels(isDirect);
  return {
    line: line === rendererCopy["voice_call.incoming_call"] ? rendererCopy["group_call.voice_call"] : line,
    answer: isDirect ? rendererCopy["voice_call.answer"] : answer,
    decline,
  };
}
