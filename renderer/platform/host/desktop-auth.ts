import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { type AuthSnapshot, credentialFailureSchema } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import { CredentialError, type IdentityProvider } from "@/renderer/platform/api/credentials";
import { runEffect } from "@/renderer/platform/async/abortable-scope";
import { noteServiceTime } from "@/renderer/platform/service-clock";
import { createObservableValue } from "@/renderer/platform/state/observable";

const log = createLogger("auth");

/** The host holds the identity and its tokens. A page follows what it publishes. */
export function adaptDesktopAuth(bridge: DesktopBridge): IdentityProvider {
  const snapshot = createObservableValue<AuthSnapshot>({ kind: "restoring" });
  let eventsHeard = 0;
  let isDisposed = false;
  const stopFollowing = bridge.onAuthChanged((published) => {
    eventsHeard += 1;
    snapshot.set(published);
  });

  return {
    getSnapshot: snapshot.getSnapshot,
    subscribe: snapshot.subscribe,
    prepare: (signal) => takeAnswer(() => runEffect(() => translated(bridge.prepareAuth()), signal)),
    async getToken(binding, signal, refused) {
      const token = await runEffect(() => translated(bridge.getAuthToken(binding, refused)), signal);
      followClock();
      return token;
    },
    signInWithCustomToken: (token) => change(bridge.signInWithCustomToken?.(token)),
    signOut: (mayReturn = false) => change(bridge.signOut?.(mayReturn)),
    dispose() {
      isDisposed = true;
      stopFollowing();
    },
  };

  /** The host learns the service's time with each new token, and its clock goes on while the computer sleeps. */
  function followClock(): void {
    bridge.getServiceTime().then(
      (time) => time !== null && noteServiceTime(time),
      (error: unknown) => log.warning("Could not learn the service's time", { error }),
    );
  }

  async function change(request: Promise<void> | undefined): Promise<void> {
    if (!request) throw new CredentialError("unavailable");
    await translated(request);
    // The caller expects the new state, and its event may still be on the way.
    await takeAnswer(bridge.getAuthSnapshot);
  }

  async function takeAnswer(ask: () => Promise<AuthSnapshot>): Promise<void> {
    const heardBefore = eventsHeard;
    const answer = await ask();
    // The host publishes every change, so the last event is never wrong for long. An answer that an event
    // overtook could be, for good: it would bring back somebody who has just been signed out.
    const isOvertaken = eventsHeard !== heardBefore && snapshot.getSnapshot().kind !== "restoring";
    if (!isOvertaken && !isDisposed) snapshot.set(answer);
  }
}

/** Only the code of a failure crosses the bridge, as the error's message. */
async function translated<Answer>(request: Promise<Answer>): Promise<Answer> {
  try {
    return await request;
  } catch (cause) {
    const code = credentialFailureSchema.safeParse(cause instanceof Error && cause.message).data;
    throw new CredentialError(code ?? "unavailable", { cause });
  }
}
