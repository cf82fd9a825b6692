import type { AppWindowChange, AppWindowMode } from "@/packages/desktop-contract/apps";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { logRefusal } from "./log-refusal";

/** Widgets in windows of their own. The main page opens them, and each one's page does the rest. */
export type AppWindows = Readonly<{
  open(widget: Readonly<{ threadId: string; appId: string }>): void;
  setMode(mode: AppWindowMode): Promise<AppWindowChange | undefined>;
  /** The page's motion into the new mode is over. */
  settle(): void;
  drag(phase: "start" | "move", x: number, y: number): void;
}>;

export function adaptAppWindows(bridge: DesktopBridge): AppWindows | undefined {
  const { openAppWindow, setAppWindowMode, settleAppWindow, dragAppWindow } = bridge;
  if (!(openAppWindow || setAppWindowMode || settleAppWindow || dragAppWindow)) return undefined;
  return {
    open: ({ threadId, appId }) =>
      void openAppWindow?.({ threadId, appId }).catch(logRefusal("The widget's window did not open")),
    setMode: async (mode) => setAppWindowMode?.(mode).catch(logRefusal("The widget's window did not change")),
    settle: () => void settleAppWindow?.().catch(logRefusal("The widget's window did not fit its mode")),
    drag: (phase, x, y) =>
      void dragAppWindow?.(phase, x, y).catch(logRefusal("The widget's window did not move")),
  };
}
