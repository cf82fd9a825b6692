/*
 * Turns what a request to the service fails with into errors that the account's security screens
 * can tell apart. An error without an answer from the service is judged by its cause, and one with
 * an answer by its status and then by its code. For guarded changes, a failure to confirm the
 * person is sorted out first, and only the rest goes to the caller's own translation.
 */
import * as z from "zod/mini";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { optionalText } from "@/renderer/platform/api/wire-schemas";
import { failureWithoutAnswer } from "@/renderer/platform/sign-in/auth-errors";
import { type ConfirmationProof, ConfirmationRefusedError, ConfirmationRequiredError } from "./confirmation";
import { readMethod } from "./confirmation-wire";

export type AccountSecurityFailure =
  | "not-offered"
  | "invalid-email"
  | "invalid-code"
  | "code-expired"
  | "too-many-attempts"
  | "code-not-sent"
  | "confirmation-unavailable"
  | "signed-out"
  | "network-unavailable"
  | "unavailable";

export class AccountSecurityError extends Error {
  override readonly name = "AccountSecurityError";

  constructor(
    readonly failure: AccountSecurityFailure,
    options?: ErrorOptions,
  ) {
    super(`Account security change failed: ${failure}`, options);
  }
}

/** `invalidRequest` tells what the service finds wrong when it calls the request invalid. */
export function toAccountSecurityError(
  error: unknown,
  invalidRequest: AccountSecurityFailure,
): AccountSecurityError | ConfirmationRequiredError {
  // The original error stays on as the cause, whichever failure it is turned into.
  const failed = (failure: AccountSecurityFailure) => new AccountSecurityError(failure, { cause: error });
  if (!(error instanceof ApiStatusError)) return failed(failureWithoutAnswer(error).kind);
  // Comes before the codes, so a 404 reads as not offered whatever code it carries.
  if (error.status === 404) return failed("not-offered");
  switch (error.errorCode) {
    case "confirmation_required":
      // If the answer doesn't list the methods in the expected form, there is nothing to offer the
      // person, and it becomes a plain failure.
      return readRequiredConfirmation(error) ?? failed("unavailable");
    case "invalid_request":
      return failed(invalidRequest);
    case "invalid_code":
      return failed("invalid-code");
    case "bad_state":
      return failed("code-expired");
    case "too_many_attempts":
      return failed("too-many-attempts");
    case "code_not_sent":
    case "mail_not_configured":
      return failed("code-not-sent");
    case "confirmation_unavailable":
      return failed("confirmation-unavailable");
    case "invalid_auth_token":
      return failed("signed-out");
    default:
      return failed("unavailable");
  }
}

/**
 * The type allows undefined so that an error without a code can be looked up too, and is simply
 * not found.
 */
const CONFIRMATION_CODES: readonly (string | undefined)[] = [
  "confirmation_required",
  "invalid_code",
  "bad_state",
  "too_many_attempts",
  "code_not_sent",
  "mail_not_configured",
  "confirmation_unavailable",
];

/** The failure, if it is about confirming the person and not about what they change. */
function confirmationFailureOf(error: unknown): Error | undefined {
  // The second argument has no effect here, as "invalid_request" isn't among the codes above.
  return error instanceof ApiStatusError && CONFIRMATION_CODES.includes(error.errorCode)
    ? toAccountSecurityError(error, "unavailable")
    : undefined;
}

/** What an attempt at a guarded change fails with, so that only a failed confirmation is tried again. */
export function toAttemptFailure(
  error: unknown,
  proof: ConfirmationProof | undefined,
  toOwnFailure: (error: unknown) => unknown,
): unknown {
  const ofConfirmation = confirmationFailureOf(error);
  // Must come before the caller's translation, which would otherwise get a failed confirmation as
  // if it were about the change.
  if (ofConfirmation) return ofConfirmation;
  const own = toOwnFailure(error);
  // With a proof, the change's own failure comes wrapped, and without one as it is.
  return proof ? new ConfirmationRefusedError(own) : own;
}

const requiredConfirmationSchema = z.object({
  methods: z.array(z.string()),
  sign_in_email_hint: optionalText,
  backup_email_hint: optionalText,
});

function readRequiredConfirmation({ envelope }: ApiStatusError): ConfirmationRequiredError | undefined {
  const { data } = requiredConfirmationSchema.safeParse(envelope);
  // Methods that can't be read are left out, so of three with one unknown, two remain.
  return (
    data &&
    new ConfirmationRequiredError(
      data.methods.flatMap((method) => readMethod(method) ?? []),
      { "sign-in-email": data.sign_in_email_hint, "backup-email": data.backup_email_hint },
    )
  );
}
