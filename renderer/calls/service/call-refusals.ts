import { errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";

export const isCallEnded = (error: unknown): boolean => errorCodeOf(error) === "group_call_ended";

/** The host has not let this device in yet. */
export const isWaitingForHost = (error: unknown): boolean =>
  errorCodeOf(error) === "group_call_waiting" || isWaitingForApproval(error);

export const isWaitingForApproval = (error: unknown): boolean =>
  errorCodeOf(error) === "group_call_approval_pending";

/** The call's link no longer works. */
export const isLinkUnavailable = (error: unknown): boolean => hasStatus(error, 404);

/** Who was to be host has a client that can't. */
export const isHostUpgradeRequired = (error: unknown): boolean =>
  errorCodeOf(error) === "group_call_host_upgrade_required";

/** An invitation that is already gone. */
export const isInvitationGone = (error: unknown): boolean => errorCodeOf(error) === "call_unavailable";

export const isBadRequest = (error: unknown): boolean => hasStatus(error, 400);

export const isRateLimited = (error: unknown): boolean => hasStatus(error, 429);
