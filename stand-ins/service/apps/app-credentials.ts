import { randomBytes } from "node:crypto";
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { iso } from "@/stand-ins/service/chat/records";
import { refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import type { AppRecord, AppRecords } from "./app-records";

/** One app on behalf of one person. */
export type AppHolder = Readonly<{ app: AppRecord; account: Account }>;

export type AppCredentials = Readonly<{
  /** Of a request by the page of the app that its path names. */
  holderOf(request: ServiceRequest): AppHolder;
  /** From now on. */
  setLifetime(seconds: number): void;
}>;

/** What an app's page shows for a person's data. It ends soon, opens nothing but that app, and no route of the client. */
export function addAppCredentials(
  { signedIn }: ChatRoutes,
  state: ChatState,
  apps: AppRecords,
): AppCredentials {
  const issued = new Map<string, Readonly<{ appId: string; account: Account; expiresAt: number }>>();
  let lifetimeSeconds = 600;

  signedIn("POST api/v1/apps/:app/principal", ({ account, parameters }) => {
    const { id } = apps.appOf(account, parameters.app);
    const token = randomBytes(24).toString("base64url");
    const expiresAt = state.clock.now() + lifetimeSeconds * 1000;
    issued.set(token, { appId: id, account, expiresAt });
    return { app_id: id, token, expires_at: iso(expiresAt) };
  });

  return {
    holderOf({ headers, parameters }) {
      const credential = issued.get(headers.authorization?.replace(/^Bearer /, "") ?? "");
      if (!credential || credential.expiresAt <= state.clock.now()) refuse(401, "unauthorized");
      if (credential.appId !== parameters.app) refuse(403, "another_app");
      const { account } = credential;
      return { app: apps.appOf(account, parameters.app), account };
    },
    setLifetime(seconds) {
      lifetimeSeconds = seconds;
    },
  };
}
