/** Where a ready session may go: only through onboarding, or everywhere. */
export type SessionGate = "onboarding" | "application";

export type SessionIssue =
  | "unavailable"
  | "auth"
  | "secure-storage"
  | "profile"
  | "storage"
  | "outdated"
  | "services"
  | "teardown"
  | "sign-out";

/** A new object for every change, so its identity tells whether it is still current. */
export type SessionSnapshot<Session> =
  | SettledSnapshot<Session>
  | Readonly<{ kind: "restoring" }>
  | Readonly<{ kind: "starting"; stage: "profile" | "storage" | "services" }>
  | Readonly<{ kind: "stopping"; reason: "sign-out" | "identity-changed" }>;

/** Nothing follows from it until the person or the identity does something. */
export type SettledSnapshot<Session> =
  | Readonly<{ kind: "ready"; session: Session; gate: SessionGate }>
  /** `forGood`: the person has just signed out or deleted their account, and isn't asked back in. */
  | Readonly<{ kind: "signed-out"; forGood?: boolean }>
  | Readonly<{ kind: "recovery"; issue: SessionIssue }>;

export function isSettled<Session>(snapshot: SessionSnapshot<Session>): snapshot is SettledSnapshot<Session> {
  return snapshot.kind === "ready" || snapshot.kind === "signed-out" || snapshot.kind === "recovery";
}

export class SessionRecoveryError extends Error {
  override readonly name = "SessionRecoveryError";

  constructor(
    readonly issue: SessionIssue,
    options?: ErrorOptions,
  ) {
    super(`Session needs recovery: ${issue}`, options);
  }
}
