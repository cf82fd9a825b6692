/*
 * Puts together what this run can do from the platform, the packaging and the native parts that
 * load, and then turns the result into names for the pages. A native module that loads settles the
 * matter at once; otherwise the jump list and Windows Hello are tried, and what fails to load
 * stays undefined. Parts that hold an account's data or system resources are tied here to the
 * account's ending and to the steps of quitting. The names come last, by testing which members of
 * the finished record are present.
 */
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { app, shell } from "electron";
import { DESKTOP_CAPABILITIES, type DesktopCapability } from "@/packages/desktop-contract/operation";
import { createLogger } from "@/packages/log/logger";
import { systemCipher } from "@/src/main/account/system-cipher";
import { createFocusFilter, type FocusFilter } from "@/src/main/directory/focus-filter";
import { createThreadDirectory, type ThreadDirectory } from "@/src/main/directory/thread-directory";
import { createJumpList, type JumpList } from "@/src/main/icons/jump-list";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { Quit } from "@/src/main/lifecycle/quit";
import { type CallSources, createCallSources } from "@/src/main/media/call-sources";
import {
  type FloatingWindow,
  loadNativeModule,
  type NativeBinding,
  type NativeGlass,
  type WindowCoverage,
} from "@/src/main/native/native-module";
import { createDeviceSources, type DeviceSources } from "@/src/main/sources/device-sources";
import { createMcpServers, type McpServers } from "@/src/main/tool-servers/tool-servers";
import { type ApplicationActivity, createMacActivity } from "@/src/main/vault/application-activity";
import type { PasskeyProvider } from "@/src/main/vault/wallet-authentication";
import { loadWindowsHello } from "@/src/main/vault/windows-hello/load-windows-hello";
import { windowsActivity } from "@/src/main/vault/windows-hello/windows-activity";
import type { MainWindow } from "@/src/main/windows/main-window";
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
  account: CurrentAccount;
  mainWindow: MainWindow;
  quit: Quit;
  /** Whether a passkey that this run's service doesn't know is of no use to any other. */
  deletesForgotten: boolean;
}>;

const log = createLogger("main");

export function createCapabilities(needs: Needs): Capabilities {
  const { account, mainWindow, quit, deletesForgotten } = needs;
  const { platform, resourcesPath } = process;
  const { isPackaged } = app;
  const native = loadNativeModule({ platform, isPackaged, resourcesPath });
  const { glass, windowCoverage, floatingWindow } = native;
  const sourceNeeds = { native, platform, mainWindow, account };
  // Shared by all three returns below. When the native module didn't load, glass, windowCoverage
  // and floatingWindow come from the failed result, so their users must reckon with undefined.
  const shared = {
    ...createDeviceSources(sourceNeeds),
    ...createCallSources(sourceNeeds),
    glass,
    windowCoverage,
    floatingWindow,
    mcp: platform === "darwin" ? createSystemMcpServers(needs) : undefined,
  };
  if (native.kind === "loaded") {
    const { module } = native;
    // The window is looked up at each change, not once, so a filter that changes while there is no
    // window passes undefined to sendEvent instead of holding on to an old window.
    const focus = createFocusFilter(module, (filter) =>
      sendEvent(mainWindow.window()?.webContents, "onNativeFocusFilterChanged", filter),
    );
    quit.onEnd(focus.dispose);
    return {
      ...shared,
      native: module,
      directory: createSystemDirectory(module, needs),
      focus,
      passkeys: module,
      activity: createMacActivity(module.applicationIsActive),
    };
  }
  log.info("Native integrations are off", { metadata: { reason: native.reason } });

  // Stays undefined in development, where process.execPath is not the client's own program.
  const jumpList = platform === "win32" && isPackaged ? createSystemJumpList(account) : undefined;
  const windowsHello = loadWindowsHello({
    platform,
    release: process.getSystemVersion(),
    // Asked for at each use, as the main window may have closed or been replaced since. The handle
    // is a pointer in a buffer, read here as one 64-bit little-endian number; a destroyed window
    // must not be asked for it, since Electron throws then.
    window() {
      const owner = mainWindow.window();
      return owner && !owner.isDestroyed() ? owner.getNativeWindowHandle().readBigUInt64LE() : undefined;
    },
    deletesForgotten,
  });
  if (windowsHello.kind === "loaded") {
    const { authenticator, foregroundProcess } = windowsHello;
    return { ...shared, jumpList, passkeys: authenticator, activity: windowsActivity(foregroundProcess) };
  }
  // The loader is also called on other platforms, where its refusal is expected and not worth a
  // line in the log.
  if (platform === "win32") {
    log.info("Windows Hello passkeys are off", { metadata: { reason: windowsHello.reason } });
  }
  return { ...shared, jumpList };
}

/**
 * The longest that quitting waits for a busy directory.
 */
const DIRECTORY_PATIENCE_MS = 2000;

function createSystemDirectory(native: NativeBinding, { account, quit }: Needs): ThreadDirectory {
  const directory = createThreadDirectory(native);
  account.onEnding(directory.clear);
  // Settling comes with a limit: a directory that is idle after 300 ms ends the wait then, while
  // one still busy after 2000 ms is left behind. An idle one costs no wait at all. Disposal is
  // kept for the end, so that work under way can still finish before it.
  quit.onSettling(async () => {
    if (directory.busy) await Promise.race([directory.idle(), wait(DIRECTORY_PATIENCE_MS)]);
  });
  quit.onEnd(directory.dispose);
  return directory;
}

function createSystemMcpServers({ account, mainWindow }: Needs): McpServers {
  const mcp = createMcpServers({
    directory: join(app.getPath("userData"), "mcp"),
    cipher: systemCipher,
    openExternal: shell.openExternal,
    showApp: mainWindow.showApplication,
    version: app.getVersion(),
  });
  mcp.onChanged(() => sendEvent(mainWindow.window()?.webContents, "onMcpServersChanged"));
  // Someone who may come back only has the session ended; for anyone else the servers are
  // forgotten. The text is for the case that this fails.
  account.onEnding(
    (_uid, mayReturn) => (mayReturn ? mcp.endSession() : mcp.forget()),
    "Could not forget the MCP servers' tokens",
  );
  return mcp;
}

function createSystemJumpList(account: CurrentAccount): JumpList {
  const jumpList = createJumpList({
    host: {
      set: (categories) => app.setJumpList(categories),
      removedItems: () => app.getJumpListSettings().removedItems,
    },
    program: process.execPath,
  });
  // Electron's app must be ready before the list is touched, so the first clearing waits for that.
  // It happens at every start as well as when an account ends, so a list left by an earlier run
  // doesn't linger.
  void app.whenReady().then(jumpList.clear);
  account.onEnding(jumpList.clear);
  return jumpList;
}

type Run = Capabilities & Readonly<{ isDevelopment: boolean; notifications?: object; background?: object }>;

/**
 * The names of what this run can do, in the contract's order. They decide both which operations the host answers and
 * which the main page is offered.
 */
export function grantedCapabilities(host: Run): ReadonlySet<DesktopCapability> {
  const isMac = process.platform === "darwin";
  const isWindows = process.platform === "win32";
  // Only whether a value is truthy counts, so objects and booleans can stand side by side. A
  // misspelt name fails to compile, but a capability left out of this record compiles and is
  // simply never granted.
  const has: { readonly [Name in DesktopCapability]?: unknown } = {
    development: host.isDevelopment,
    native: host.native,
    wallet: host.passkeys,
    "thread-directory": host.directory ?? host.jumpList,
    notifications: host.notifications,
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
    background: host.background,
  };
  // With passkeys undefined, for example, "wallet" drops out and the other names keep their order,
  // since a Set iterates in the order of insertion.
  return new Set(DESKTOP_CAPABILITIES.filter((name) => has[name]));
}
