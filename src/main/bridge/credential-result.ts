import { type CredentialFailure, credentialFailureSchema } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";

const log = createLogger("auth");

/** The envelope that crosses, with its value's type. */
export type CredentialResult<Value> =
  Readonly<{ ok: true; value: Value }> | Readonly<{ ok: false; failure: CredentialFailure }>;

/** Being offline is nobody's fault, and a refused credential signs the person out as it should. */
const EXPECTED_FAILURES: ReadonlySet<CredentialFailure> = new Set([
  "network-unavailable",
  "credentials-rejected",
]);

/** Runs a credential operation. Of its failure only the code crosses to the page; the log keeps the error. */
export async function credentialResult<Value>(
  operation: string,
  work: () => Value | Promise<Value>,
): Promise<CredentialResult<Value>> {
  try {
    return { ok: true, value: await work() };
  } catch (error) {
    const failure = failureOf(error);
    const level = EXPECTED_FAILURES.has(failure) ? "warning" : "error";
    log[level]("A credential operation failed", { error, metadata: { operation, failure } });
    return { ok: false, failure };
  }
}

function failureOf(error: unknown): CredentialFailure {
  const code = error instanceof Error && "failure" in error ? error.failure : undefined;
  const known = credentialFailureSchema.safeParse(code);
  return known.success ? known.data : "unavailable";
}
