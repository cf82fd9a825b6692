// The service guards what protects an account: it refuses such a change until the person has shown that it is them.
// The page then repeats the request with their proof.
import type { PasskeyCredential } from "@/renderer/platform/sign-in/passkey-device";

/** A mailbox of the account, which the service can send a code to. */
export type ConfirmationMailbox = "sign-in-email" | "backup-email";
export type ConfirmationMethod = "passkey" | ConfirmationMailbox;

export type ConfirmationProof = Readonly<
  { passkey: PasskeyCredential } | { via: ConfirmationMailbox; code: string }
>;

export class ConfirmationRequiredError extends Error {
  override readonly name = "ConfirmationRequiredError";

  constructor(
    /** What the service accepts, its preference first. */
    readonly methods: readonly ConfirmationMethod[],
    /** Name each mailbox to the person without giving the address away. */
    readonly hints: Readonly<Partial<Record<ConfirmationMailbox, string>>>,
  ) {
    super("Confirm it's you first");
  }
}

/** The person was confirmed, and the change itself failed. Asking for another proof wouldn't help. */
export class ConfirmationRefusedError extends Error {
  override readonly name = "ConfirmationRefusedError";

  constructor(
    /** What the change fails with. */
    readonly refusal: unknown,
  ) {
    super("The change was refused after confirming");
  }
}

/** Asks the person to confirm a change that the service guards. */
export type AskToConfirm = Readonly<{
  /** Gives what the attempt with the person's proof gave. A person who declines aborts it. */
  confirm<Value>(
    required: ConfirmationRequiredError,
    attempt: (proof: ConfirmationProof) => Promise<Value>,
    signal: AbortSignal,
  ): Promise<Value>;
}>;

/** Tries without a proof, and asks for one only when the service wants it. */
export async function runWithConfirmation<Value>(
  attempt: (proof?: ConfirmationProof) => Promise<Value>,
  broker: AskToConfirm,
  signal: AbortSignal,
): Promise<Value> {
  try {
    return await attempt();
  } catch (error) {
    if (error instanceof ConfirmationRequiredError) return broker.confirm(error, attempt, signal);
    throw error;
  }
}
