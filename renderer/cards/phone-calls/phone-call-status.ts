import type { PhoneCallRecord } from "@/renderer/chat/model/call-records";
import { formatDurationBetween } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useClock } from "@/renderer/platform/localization/use-clock";
import { localTimeOf } from "@/renderer/platform/service-clock";

export type PhoneCallStatus = Readonly<{ text: string; failure: boolean; busy: boolean }>;

/** Where a call stands, with the time that it has run or that is left to answer its question. */
export function phoneCallStatus(call: PhoneCallRecord, now: number): PhoneCallStatus {
  const { state, question, answeredAt, outcome } = call;
  const say = (text: string, flags: Partial<PhoneCallStatus> = {}) => ({
    text,
    failure: false,
    busy: false,
    ...flags,
  });
  switch (state) {
    case "dialing":
    case "ringing":
      return say(rendererCopy[`chat.phone_call.${state}`], { busy: true });
    case "live": {
      const [text, time] = question
        ? [
            rendererCopy["chat.phone_call.waiting"],
            formatDurationBetween(now, localTimeOf(question.deadline.getTime())),
          ]
        : [
            rendererCopy["chat.phone_call.live"],
            formatDurationBetween(answeredAt ? localTimeOf(answeredAt.getTime()) : now, now),
          ];
      return say(`${text} · ${time}`);
    }
    case "failed":
      return say(rendererCopy["chat.phone_call.failed"], { failure: true });
    case "wrapping_up":
    case "cancelled":
      return say(rendererCopy[`chat.phone_call.${state}`]);
    default:
      return say(outcome || rendererCopy["voice_call.ended"]);
  }
}

/** What the other side wants to know, as far as its words have come. */
export function wordsAsked({ question, lines }: PhoneCallRecord): string | undefined {
  return question && lines.findLast(({ speaker }) => speaker === "business")?.text.trim();
}

export function isActiveCall({ state }: PhoneCallRecord): boolean {
  return ["dialing", "ringing", "live", "wrapping_up"].includes(state);
}

/** The time, as often as the status of a live call needs it. */
export function useCallClock({ state, question, answeredAt }: PhoneCallRecord): number {
  const isLive = state === "live";
  return useClock({
    stepMs: 1000,
    since: isLive && answeredAt ? localTimeOf(answeredAt.getTime()) : undefined,
    until: isLive && question ? localTimeOf(question.deadline.getTime()) : undefined,
  });
}
