import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** A group's call goes on without the person, so it is ignored rather than declined. */
export function incomingCallActionLabels(isDirect: boolean): Readonly<{ answer: string; decline: string }> {
  return {
    answer: rendererCopy["invitation.action.join"],
    decline: rendererCopy[isDirect ? "voice_call.decline" : "group_call.ignore"],
  };
}
