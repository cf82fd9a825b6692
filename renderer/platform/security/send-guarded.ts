import { holdQuit, settleChange } from "@/renderer/platform/api/settle-change";
import { toAttemptFailure } from "./account-security-errors";
import { type AskToConfirm, type ConfirmationProof, runWithConfirmation } from "./confirmation";
import { writeConfirmation } from "./confirmation-wire";

/** Sends a change that the service may guard. What `send` is given belongs into the body. */
export function sendGuarded<Output extends object>(
  send: (confirmation: object) => Promise<Output>,
  broker: AskToConfirm,
  signal: AbortSignal,
  /** What the change itself fails with. */
  toFailure = (error: unknown): unknown => error,
  /** Looks whether the change has happened, where its answer was lost. */
  find?: () => Promise<NoInfer<Output> | undefined>,
): Promise<Output> {
  const attempt = (proof?: ConfirmationProof) => {
    const change = () => send(writeConfirmation(proof));
    return (find ? settleChange(change, find, signal) : holdQuit(change())).catch((error: unknown) => {
      throw signal.aborted ? error : toAttemptFailure(error, proof, toFailure);
    });
  };
  return runWithConfirmation(attempt, broker, signal);
}
