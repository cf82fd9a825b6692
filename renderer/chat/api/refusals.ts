import { errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";

/** For `catch`: a refusal with one of these statuses or error codes is an answer, any other failure stays one. */
export function whenRefused<const Result>(reasons: readonly (number | string)[], result: Result) {
  return (error: unknown): Result => {
    const matches = (reason: number | string) =>
      typeof reason === "number" ? hasStatus(error, reason) : errorCodeOf(error) === reason;
    if (reasons.some(matches)) return result;
    throw error;
  };
}

/** For `catch`: the service won't invite these people, and asking again changes nothing. */
export const whenInviteesRejected = whenRefused(
  [
    "invitation_batch_rejected",
    "invalid_request",
    "invalid_phone_number",
    "person_blocked",
    "cannot_invite_self",
  ],
  { kind: "rejected" },
);
