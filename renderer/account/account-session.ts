/*
 * Types only: joins an account's core with its running services, and gives a session manager
 * without `start` and `actions`.
 */
import type { SessionManager } from "@/renderer/platform/session/session-manager";
import type { SessionCore } from "@/renderer/platform/session/start-account";
import type { AccountServices } from "./account-services";

/** A signed-in account with its running services. */
export type AccountSession = SessionCore & AccountServices;

export type Sessions = Omit<SessionManager<AccountSession>, "start" | "actions">;
