/**
 * Gives a failed connection a typed reason, so a caller can choose by `failure` and needn't parse
 * the message, which for "session-ended" reads "Connection failed: session-ended".
 */
export type ConnectionFailure =
  | "could-not-start"
  | "session-ended"
  | "invalid-callback"
  | "unavailable"
  | "still-connecting"
  | "network-unavailable"
  | "thread-unavailable";

/** Connecting to a provider failed. */
export class ConnectionFailedError extends Error {
  override readonly name = "ConnectionFailedError";

  constructor(
    readonly failure: ConnectionFailure,
    options?: ErrorOptions,
  ) {
    super(`Connection failed: ${failure}`, options);
  }
}
