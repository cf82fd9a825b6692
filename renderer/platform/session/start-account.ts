import type { AuthBinding } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import type { UserProfile } from "@/renderer/platform/account/user-profile";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import {
  bindCredentials,
  CredentialError,
  type Credentials,
  type IdentityProvider,
} from "@/renderer/platform/api/credentials";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { abortError, onAbort } from "@/renderer/platform/async/abort";
import type { Observable } from "@/renderer/platform/state/observable";
import type { AccountStorage } from "@/renderer/platform/storage/account-storage";
import { ChatRecordsError, type ChatShapes } from "@/renderer/platform/storage/chat-storage";
import type { OpenedAccount } from "@/renderer/platform/storage/opened-account";
import {
  type SessionGate,
  type SessionIssue,
  SessionRecoveryError,
  type SessionSnapshot,
} from "./session-snapshot";

const log = createLogger("session");

/** Who a session is, whatever services it has. */
export type SessionCore = Readonly<{
  /** Changes with every new session. */
  generation: string;
  account: Readonly<{ environment: string; auth: AuthBinding["identity"]; profileId: string }>;
  binding: AuthBinding;
  credentials: Credentials;
  /** Aborts when the session ends. */
  signal: AbortSignal;
}>;

export type AccountParts<Shapes extends ChatShapes> = Readonly<{
  core: SessionCore;
  profile: UserProfile;
  /** Whether the profile is from an earlier run, and wants refreshing. */
  isProfileStored: boolean;
  storage: OpenedAccount<Shapes>;
}>;

/** What this computer no longer shares, while the service still has what it got. */
export type EndedShare = "contacts" | "messages" | "location";

/** The started services of an account. They end with the session's signal. */
export type StartedServices<Session> = Readonly<{
  session: Session;
  gate: Observable<SessionGate>;
  /** Writes what the person typed and isn't stored yet. Never rejects. */
  flush(): Promise<void>;
  /** How many forms hold what the person typed and is never stored. */
  countUnsavedForms(): number;
  /** Whether the person's chats have apps. */
  hasApps(): boolean;
  endedShares(): readonly EndedShare[];
  /** What has to happen while the session's requests still work. */
  stop?(): Promise<void>;
}>;

export type AccountNeeds<Session, Shapes extends ChatShapes> = Readonly<{
  environment: string;
  storage: AccountStorage<Shapes>;
  loadProfile(credentials: Credentials, signal: AbortSignal): Promise<UserProfile>;
  startServices(parts: AccountParts<Shapes>): Promise<StartedServices<Session>>;
  reach: ServiceReach;
}>;

export type RunningAccount<Session> = Omit<StartedServices<Session>, "stop"> &
  Readonly<{ end(): Promise<void> }>;

/** Brings an identity up to its running services. Fails with `SessionRecoveryError`, leaving nothing open. */
export async function startAccount<Session, Shapes extends ChatShapes>(
  needs: AccountNeeds<Session, Shapes>,
  { auth, binding }: Readonly<{ auth: IdentityProvider; binding: AuthBinding }>,
  publish: (progress: SessionSnapshot<never>) => void,
  signal: AbortSignal,
): Promise<RunningAccount<Session>> {
  // Not the start's own signal: a session that has to end still writes its drafts first.
  const lifetime = new AbortController();
  const detach = onAbort(signal, () => lifetime.abort(signal.reason));
  const { identity } = binding;
  const credentials = bindCredentials(auth, binding, lifetime.signal);

  try {
    publish({ kind: "starting", stage: "profile" });
    const stored = await readStoredProfile();
    const profile = stored ?? (await step(profileIssue, loadFirstProfile));

    publish({ kind: "starting", stage: "storage" });
    const storage = await step(storageIssue, () =>
      needs.storage.open({ identity, profileId: profile.id }, signal),
    );
    onAbort(lifetime.signal, storage.close);
    if (!stored) {
      await storage.currentUser.write(profile).catch((error: unknown) => {
        log.warning("Could not store the profile", { error });
      });
    }

    publish({ kind: "starting", stage: "services" });
    const account = { environment: needs.environment, auth: identity, profileId: profile.id };
    const core = { generation: crypto.randomUUID(), account, binding, credentials, signal: lifetime.signal };
    const { stop, ...services } = await step(
      () => "services",
      () => needs.startServices({ core, profile, isProfileStored: stored !== undefined, storage }),
    );
    signal.throwIfAborted();
    return {
      ...services,
      async end() {
        try {
          await stop?.();
        } finally {
          lifetime.abort(abortError("The session has ended"));
        }
      },
    };
  } catch (error) {
    lifetime.abort(abortError("The session did not start"));
    throw error;
  } finally {
    detach();
  }

  async function step<Result>(issueOf: (error: unknown) => SessionIssue, work: () => Promise<Result>) {
    signal.throwIfAborted();
    try {
      return await work();
    } catch (cause) {
      signal.throwIfAborted();
      throw new SessionRecoveryError(issueOf(cause), { cause });
    }
  }

  async function readStoredProfile(): Promise<UserProfile | undefined> {
    try {
      return await needs.storage.currentUser(identity).read();
    } catch (error) {
      log.warning("Could not read the stored profile", { error });
      return undefined;
    }
  }

  /** The recovery screen shows meanwhile, but not for a failure that is over before anybody has read of it. */
  function loadFirstProfile(): Promise<UserProfile> {
    return readUntilAnswered(() => needs.loadProfile(credentials, signal), {
      reach: needs.reach,
      signal,
      onFailure(error, failures) {
        if (failures === 2) publish({ kind: "recovery", issue: profileIssue(error) });
      },
    });
  }
}

export function credentialIssue(error: unknown): SessionIssue {
  return error instanceof CredentialError && error.failure === "persistence-unavailable"
    ? "secure-storage"
    : "auth";
}

function profileIssue(error: unknown): SessionIssue {
  return error instanceof CredentialError || hasStatus(error, 401) ? credentialIssue(error) : "profile";
}

function storageIssue(error: unknown): SessionIssue {
  return error instanceof ChatRecordsError && error.reason === "outdated" ? "outdated" : "storage";
}
