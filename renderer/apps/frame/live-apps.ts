import type { AppEmails } from "@/renderer/apps/records/app-emails";
import type { AppPrincipal } from "@/renderer/apps/records/app-record";
import type { ThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import type { AppViews } from "@/renderer/platform/host/app-views";
import type { PreparedAppFrame } from "./prepared-app-frame";

/** What it takes to run apps in a screen. Absent where the host can't draw them. */
export type LiveApps = Readonly<{
  host: AppViews;
  principal(appId: string, signal: AbortSignal): Promise<AppPrincipal>;
  email: AppEmails;
  /** Where apps are opened from tiles. */
  prepared?: PreparedAppFrame;
}>;

export function liveAppsOf(host: AppViews | undefined, apps: ThreadAppsStore): LiveApps | undefined {
  return host && { host, principal: apps.principal, email: apps };
}
