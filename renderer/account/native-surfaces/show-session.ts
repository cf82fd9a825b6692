/*
 * Brings a session to the system's surfaces and turns pushes for it on and off. `showSession`
 * waits for the thread list, then hands the same session and settings to whatever publishes or
 * tells something. `registerForPush` runs under a signal of its own, so that pushing can end
 * before the session does, while `unregisterFromPush` still needs the session's credentials. What
 * the host or the session doesn't offer is skipped.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { clientFor } from "@/renderer/platform/api/client-for";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import type { Host } from "@/renderer/platform/host/host";
import { discreetWhileWatched } from "@/renderer/platform/watched-screen";
import { threadInSight } from "@/renderer/threads/thread-in-sight";
import { keepPushToken } from "./keep-push-token";
import { publishSessionNotifications } from "./publish-session-notifications";
import { publishThreadDirectory } from "./publish-thread-directory";
import { createPushTokensApi } from "./push-tokens-api";
import { tellOfAssistantCalls } from "./tell-of-assistant-calls";
import { tellOfCodeReviews } from "./tell-of-code-reviews";
import { tellOfFailedDictations } from "./tell-of-failed-dictations";
import { tellOfFailedSends } from "./tell-of-failed-sends";
import { tellOfInvitations } from "./tell-of-invitations";
import { tellOfPhoneQuestions } from "./tell-of-phone-questions";

export type SystemSession = Pick<
  AccountSession,
  "account" | "api" | "calls" | "chat" | "device" | "groupCalls" | "queryClient" | "signal"
>;
export type SystemParts = Pick<Host, "nativeSurfaces" | "notifications" | "context">;

/** Starts whatever shows the account outside the client's windows. It ends with the session. */
export async function showSession(
  { nativeSurfaces, notifications, context }: SystemParts,
  session: SystemSession,
  lastKnown: readonly Thread[] | undefined,
): Promise<void> {
  const { directory, focus } = nativeSurfaces ?? {};
  const settings = discreetSettings(context);
  // A list restored from an earlier run isn't enough: its status is "restored", not "ready". What
  // starts below looks threads up in this list, and would otherwise speak of chats that may be
  // gone.
  await waitForSnapshot(
    session.chat.threads,
    ({ status }) => status === "ready" || undefined,
    session.signal,
  );
  // Where the system can search them, it also has a Focus.
  if (directory) publishThreadDirectory(directory, session, { isForMenu: !focus });
  // A host without notification settings still gets its directory above, but nothing is told.
  if (notifications && settings) {
    const needs = { session, notifications, settings, visibleThread: threadInSight };
    publishSessionNotifications({ ...needs, focus, lastKnown, timeFormat: context.system.timeFormat });
    tellOfFailedSends(needs);
    tellOfFailedDictations(needs);
    tellOfPhoneQuestions(needs);
    tellOfInvitations({ ...needs, focus });
    if (session.calls) tellOfAssistantCalls({ ...needs, calls: session.calls });
    if (session.device) tellOfCodeReviews({ ...needs, device: session.device });
  }
}

/** Until the signal aborts. */
export async function registerForPush(
  { nativeSurfaces, context }: SystemParts,
  { account, api }: SystemSession,
  signal: AbortSignal,
): Promise<void> {
  const { push } = nativeSurfaces ?? {};
  const settings = discreetSettings(context);
  if (!push || !settings) return;
  // The same uid goes with the notifications that are shown for this account.
  const register = () => push.register(account.auth.uid);
  await keepPushToken({ register, api: clientFor(api, createPushTokensApi), settings }, signal);
}

/**
 * Gives `undefined` if the host has no notification settings. `showSession` then tells nothing,
 * and `registerForPush` returns before it asks for a token.
 */
function discreetSettings({ system: { notificationSettings } }: SystemParts["context"]) {
  return notificationSettings && discreetWhileWatched(notificationSettings);
}

const REMOVAL_MS = 3000;

/** The service is to push nothing more to this computer. */
export function unregisterFromPush({ api }: SystemSession): Promise<void> {
  // The signal is a timeout and not the session's, so the removal has its own three seconds, and a
  // service that doesn't answer can't hold up whoever awaits it for longer.
  return clientFor(api, createPushTokensApi).remove(AbortSignal.timeout(REMOVAL_MS));
}
