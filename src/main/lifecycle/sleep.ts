import { powerMonitor } from "electron";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { createMoment, type Listen } from "./moment";

/** The computer sleeps or its screen locks, and the person comes back. */
export type Sleep = Readonly<{
  /** For what must not stay open behind the person's back. The pages hear of it after that. */
  onAway: Listen;
  onWake: Listen;
  /** Also while somebody else uses the computer. */
  onLockChanged: Listen<[isLocked: boolean]>;
}>;

export function followSleep({ sendToSessionPages }: Pick<PageAccess, "sendToSessionPages">): Sleep {
  const away = createMoment();
  const wake = createMoment();
  const lock = createMoment<[isLocked: boolean]>();
  powerMonitor.on("suspend", () => {
    away.tell();
    sendToSessionPages("onSleepChanged", true);
  });
  powerMonitor.on("resume", () => {
    wake.tell();
    sendToSessionPages("onSleepChanged", false);
  });
  const leave = () => {
    away.tell();
    lock.tell(true);
    sendToSessionPages("onScreenLockChanged", true);
  };
  const comeBack = () => {
    lock.tell(false);
    sendToSessionPages("onScreenLockChanged", false);
  };
  powerMonitor.on("lock-screen", leave);
  powerMonitor.on("unlock-screen", comeBack);
  // Somebody else uses the Mac meanwhile, which may lock no screen.
  powerMonitor.on("user-did-resign-active", leave);
  powerMonitor.on("user-did-become-active", comeBack);
  return { onAway: away.listen, onWake: wake.listen, onLockChanged: lock.listen };
}
