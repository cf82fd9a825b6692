import type { AppRecord } from "@/renderer/apps/app-record";
import type { LiveApps } from "@/renderer/apps/live-apps";

export type AppPanelBodyProps = Readonly<{
  app?: AppRecord;
  /** Without it the app shows as its last picture. */
  live?: LiveApps;
  /** Whether the panel has finished its opening motion, so that the app can be laid over it. */
  isSettled: boolean;
  /** Of the corners, in pixels. */
  radius: number;
}>;

/** An open app. It fills whatever holds it. */
export function AppPanelBody(_props: AppPanelBodyProps) {
  return <div />;
}
