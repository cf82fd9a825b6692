import { join } from "node:path";
import { app, type BrowserWindow, shell } from "electron";
import { DESKTOP_CAPABILITIES, type DesktopCapability } from "@/packages/desktop-contract/operation";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import { systemCipher } from "@/src/main/account/system-cipher";
import { createFocusFilter, type FocusFilter } from "@/src/main/directory/focus-filter";
import { createThreadDirectory, type ThreadDirectory } from "@/src/main/directory/thread-directory";
import { createJumpList, type JumpList } from "@/src/main/icons/jump-list";
import { createMcpServers, type McpServers } from "@/src/main/mcp/mcp-servers";
import { type CallSources, createCallSources } from "@/src/main/media/call-sources";
import {
  type FloatingWindow,
  loadNativeModule,
  type NativeBinding,
  type NativeGlass,
  type WindowCoverage,
} from "@/src/main/native/native-module";
import { createDeviceSources, type DeviceSources } from "@/src/main/sources/device-sources";
import { type ApplicationActivity, createMacActivity } from "@/src/main/wallet/application-activity";
import type { PasskeyProvider } from "@/src/main/wallet/wallet-authentication";
import { loadWindowsHello } from "@/src/main/wallet/windows-hello/load-windows-hello";
import { windowsActivity } from "@/src/main/wallet/windows-hello/windows-activity";
import { sendEvent } from "./send-event";

/** What this run has beyond the shared pages. Whatever it lacks is absent. */
export type Capabilities = DeviceSources &
  CallSources &
  Readonly<{
    native?: NativeBinding;
    glass?: NativeGlass;
    windowCoverage?: WindowCoverage;
    floatingWindow?: FloatingWindow;
    directory?: ThreadDirectory;
    focus?: FocusFilter;
    jumpList?: JumpList;
    passkeys?: PasskeyProvider;
    activity?: ApplicationActivity;
    mcp?: McpServers;
  }>;

type Needs = Readonly<{
  /** The main window. */
  window(): BrowserWindow | undefined;
  showApplication(): void;
  /** Whether a passkey that this run's service doesn't know is of no use to any other. */
  deletesForgotten: boolean;
  authSnapshot(): AuthSnapshot;
}>;

const log = createLogger("main");

export function createCapabilities({
  window,
  showApplication,
  deletesForgotten,
  authSnapshot,
}: Needs): Capabilities {
  const { platform, resourcesPath } = process;
  const { isPackaged } = app;
  const native = loadNativeModule({ platform, isPackaged, resourcesPath });
  const { glass, windowCoverage, floatingWindow } = native;
  const sourceNeeds = { native, platform, mainWindow: window, authSnapshot };
  const shared = {
    ...createDeviceSources(sourceNeeds),
    ...createCallSources(sourceNeeds),
    glass,
    windowCoverage,
    floatingWindow,
    mcp: platform === "darwin" ? createSystemMcpServers({ window, showApplication }) : undefined,
  };
  if (native.kind === "loaded") {
    const { module } = native;
    return {
      ...shared,
      native: module,
      directory: createThreadDirectory(module),
      focus: createFocusFilter(module, (filter) =>
        sendEvent(window()?.webContents, "onNativeFocusFilterChanged", filter),
      ),
      passkeys: module,
      activity: createMacActivity(module.applicationIsActive),
    };
  }
  log.info("Native integrations are off", { metadata: { reason: native.reason } });

  const jumpList = platform === "win32" && isPackaged ? createSystemJumpList() : undefined;
  const windowsHello = loadWindowsHello({
    platform,
    release: process.getSystemVersion(),
    window() {
      const owner = window();
      return owner && !owner.isDestroyed() ? owner.getNativeWindowHandle().readBigUInt64LE() : undefined;
    },
    deletesForgotten,
  });
  if (windowsHello.kind === "loaded") {
    const { authenticator, foregroundProcess } = windowsHello;
    return { ...shared, jumpList, passkeys: authenticator, activity: windowsActivity(foregroundProcess) };
  }
  if (platform === "win32") {
    log.info("Windows Hello passkeys are off", { metadata: { reason: windowsHello.reason } });
  }
  return { ...shared, jumpList };
}

function createSystemMcpServers({
  window,
  showApplication,
}: Pick<Needs, "window" | "showApplication">): McpServers {
  const mcp = createMcpServers({
    directory: join(app.getPath("userData"), "mcp"),
    cipher: systemCipher,
    openExternal: shell.openExternal,
    showApp: showApplication,
    version: app.getVersion(),
  });
  mcp.onChanged(() => sendEvent(window()?.webContents, "onMcpServersChanged"));
  return mcp;
}

const createSystemJumpList = () =>
  createJumpList({
    host: {
      set: (categories) => app.setJumpList(categories),
      removedItems: () => app.getJumpListSettings().removedItems,
    },
    program: process.execPath,
  });

type Run = Readonly<{
  isDevelopment: boolean;
  platform: NodeJS.Platform;
  hasNotifications: boolean;
  hasBackground: boolean;
}>;

/**
 * The names of what this run can do, in the contract's order. They decide both which operations the host answers and
 * which the main page is offered.
 */
export function grantedCapabilities(
  host: Capabilities,
  { isDevelopment, platform, hasNotifications, hasBackground }: Run,
): ReadonlySet<DesktopCapability> {
  const isMac = platform === "darwin";
  const isWindows = platform === "win32";
  const has: { readonly [Name in DesktopCapability]?: unknown } = {
    development: isDevelopment,
    native: host.native,
    wallet: host.passkeys,
    "thread-directory": host.directory ?? host.jumpList,
    notifications: hasNotifications,
    "photo-library": host.photoLibrary,
    location: host.deviceLocation,
    screen: host.screen,
    files: host.files,
    "text-detection": host.textDetection,
    reminders: host.reminders,
    notes: host.notes,
    mcp: host.mcp,
    messages: host.messages,
    contacts: host.contacts,
    "messages-affinity": host.messagesAffinity,
    microphone: isMac || isWindows,
    "display-capture": host.displaySharing,
    "call-controls": isMac || isWindows,
    "app-icon": isMac,
    share: isMac,
    "agent-install": isMac,
    "heif-conversion": isMac,
    "compose-message": host.composeMessage,
    "application-menu": isWindows,
    background: hasBackground,
  };
  return new Set(DESKTOP_CAPABILITIES.filter((name) => has[name]));
}
