import { createRequire } from "node:module";
import { join } from "node:path";
import { shell } from "electron";
import {
  type NotificationPermission,
  notificationPermissionSchema,
} from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";

/** Reads whether the client may notify. */
export type NotificationAccess = Readonly<{
  /** Asks the person only when told to. */
  access(ask: boolean): Promise<NotificationPermission>;
  openSettings(): Promise<void>;
}>;

type Permission = Readonly<{
  access?: NotificationAccess;
  isAllowed(): boolean;
  canUseCenter(): boolean;
  readAccess?(): Promise<unknown>;
  onRefused?(reason: string): void;
  isRefused?(): boolean;
}>;

type Run = Readonly<{ platform: NodeJS.Platform; isPackaged: boolean; resourcesPath: string }>;

const log = createLogger("main");

export function notificationPermission({ platform, isPackaged, resourcesPath }: Run): Permission {
  if (platform === "win32") return toastPermission();
  if (platform === "darwin" && isPackaged) return macPermission(resourcesPath);
  return { isAllowed: () => true, canUseCenter: () => true };
}

function toastPermission(): Permission {
  const toasts = createToastAccess();
  return {
    access: {
      access: toasts.access,
      openSettings() {
        // Only the next toast shows what the person changes there.
        toasts.reset();
        return openNotificationSettings();
      },
    },
    isAllowed: toasts.isAllowed,
    canUseCenter: toasts.isDetermined,
    onRefused: toasts.refused,
    isRefused: toasts.isRefused,
  };
}

function macPermission(resourcesPath: string): Permission {
  try {
    const { access, isAllowed, isDetermined } = loadNotificationAccess(resourcesPath);
    return {
      access: { access, openSettings: openNotificationSettings },
      isAllowed,
      canUseCenter: isDetermined,
      readAccess: () => access(false),
    };
  } catch (error) {
    log.error("Could not load notification permission access", { error });
    return { isAllowed: () => false, canUseCenter: () => false };
  }
}

/** Windows tells by these codes that its settings turn the client's notifications off. */
const SETTINGS_REFUSALS = ["-2143420143", "-2143420140"];

/** Windows has no permission to read: only a toast that it refuses shows that there is none. */
function createToastAccess() {
  let wasRefused = false;
  return {
    isAllowed: () => true,
    isDetermined: () => true,
    access: async (): Promise<NotificationPermission> => (wasRefused ? "denied" : "authorized"),
    refused(reason: string): void {
      if (SETTINGS_REFUSALS.some((code) => reason.includes(code))) wasRefused = true;
    },
    reset(): void {
      wasRefused = false;
    },
    isRefused: () => wasRefused,
  };
}

type PermissionModule = Readonly<{ access(ask: boolean): unknown }>;

/**
 * Loads a module of its own for the permission. The runtime's notifications would ask the person as soon as the first
 * one is made.
 */
function loadNotificationAccess(resourcesPath: string) {
  const load = createRequire(import.meta.url);
  const module: Partial<PermissionModule> = load(join(resourcesPath, "native", "vesk_notifications.node"));
  const { access } = module;
  if (typeof access !== "function") throw new Error("The notification module is another version");
  return createNotificationAccess({ access });
}

/** The system's question can stay unanswered for days, so no read waits for it. What comes last counts. */
export function createNotificationAccess(module: PermissionModule) {
  let status: NotificationPermission | undefined;
  return {
    async access(ask: boolean): Promise<NotificationPermission> {
      try {
        status = notificationPermissionSchema.parse(await module.access(ask));
        return status;
      } catch (error) {
        status = undefined;
        throw error;
      }
    },
    isAllowed: () => status === "authorized",
    isDetermined: () => status !== undefined && status !== "not-determined",
  };
}

function openNotificationSettings(): Promise<void> {
  return shell.openExternal(
    process.platform === "win32"
      ? "ms-settings:notifications"
      : "x-apple.systempreferences:com.apple.Notifications-Settings.extension",
  );
}
