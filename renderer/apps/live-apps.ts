import type { AppViews } from "@/renderer/platform/host/app-views";
import type { AppEmails } from "./app-emails";
import type { AppPrincipal } from "./app-record";
import type { PreparedAppFrame } from "./frames/prepared-app-frame";

/** What it takes to run apps in a screen. Absent where the host can't draw them. */
export type LiveApps = Readonly<{
  host: AppViews;
  principal(appId: string, signal: AbortSignal): Promise<AppPrincipal>;
  email: AppEmails;
  /** Where apps are opened from tiles. */
  prepared?: PreparedAppFrame;
}>;
