import { toAttemptFailure } from "./account-security-errors";
import { type AskToConfirm, type ConfirmationProof, runWithConfirmation } from "./confirmation";
import { writeConfirmation } from "./confirmation-wire";

/** Sends a change that the service may guard. What `send` is given belongs into the body. */
export function sendGuarded<Output>(
  send: (confirmation: object) => Promise<Output>,
  broker: AskToConfirm,
  signal: AbortSignal,
  /** What the change itself fails with. */
  toFailure = (error: unknown): unknown => error,
): Promise<Output> {
  const attempt = (proof?: ConfirmationProof) =>
    send(writeConfirmation(proof)).catch((error: unknown) => {
      throw signal.aborted ? error : toAttemptFailure(error, proof, toFailure);
    });
  return runWithConfirmation(attempt, broker, signal);
}
