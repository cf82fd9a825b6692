import { existsSync } from "node:fs";
import type { App } from "electron";
import * as z from "zod/mini";
import type { BackgroundSettings, BackgroundState } from "@/packages/desktop-contract/window";
import { readJsonFile } from "@/src/main/files/read-json-file";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";

export type Background = Readonly<{
  get(): BackgroundState;
  trayIcon(): boolean;
  /** Whether the system started this run, rather than a person. */
  openedAtLogin(): boolean;
  /** Whether the person has forbidden the login item in the system's settings, where only they can allow it again. */
  isForbiddenAtLogin(): boolean;
  set(change: Partial<BackgroundSettings>): Promise<BackgroundState>;
}>;

type Needs = Readonly<{ file: string; platform: "darwin" | "win32"; loginItems: LoginItems }>;

/** The system's own list of what it opens at login, where the person can change it too. */
type LoginItems = Readonly<{
  opensAtLogin(): boolean;
  openedAtLogin(): boolean;
  isForbidden(): boolean;
  set(openAtLogin: boolean): void;
}>;

const savedChoiceSchema = z.strictObject({ trayIcon: z.boolean() });

/** Keeps whether the client lives on outside its window: from login on, and as an icon beside the clock. */
export function createBackground({ file, platform, loginItems }: Needs): Background {
  let trayIcon = readJsonFile(file, savedChoiceSchema)?.trayIcon ?? true;
  const save = (choice: boolean) => writeFileAtomically(file, JSON.stringify({ trayIcon: choice }));

  // The first launch. A later one must not bring back a login item that the person took away.
  if (!existsSync(file)) {
    loginItems.set(true);
    // Without the file the next launch counts as the first.
    save(trayIcon).catch(() => {});
  }

  const get = (): BackgroundState => ({
    openAtLogin: loginItems.opensAtLogin(),
    trayIcon,
    trayPlace: platform === "darwin" ? "menu-bar" : "system-tray",
  });
  return {
    get,
    trayIcon: () => trayIcon,
    openedAtLogin: loginItems.openedAtLogin,
    isForbiddenAtLogin: loginItems.isForbidden,
    async set(change) {
      if (change.trayIcon !== undefined) {
        await save(change.trayIcon);
        trayIcon = change.trayIcon;
      }
      if (change.openAtLogin !== undefined) loginItems.set(change.openAtLogin);
      return get();
    },
  };
}

/** Only an installed client can live on without its window. */
export function systemBackground(app: App, file: string): Background | undefined {
  const { platform } = process;
  if (!app.isPackaged || (platform !== "darwin" && platform !== "win32")) return undefined;
  return createBackground({ file, platform, loginItems: systemLoginItems(app, platform) });
}

/** Windows tells nobody that it starts a program at login, so the login item says so itself. */
export const openedAtLoginArgument = "--opened-at-login";

export function systemLoginItems(
  app: Pick<App, "getLoginItemSettings" | "setLoginItemSettings">,
  platform: Needs["platform"],
): LoginItems {
  if (platform === "darwin") {
    return {
      opensAtLogin: () => app.getLoginItemSettings().openAtLogin,
      openedAtLogin: () => app.getLoginItemSettings().wasOpenedAtLogin,
      isForbidden: () => app.getLoginItemSettings().status === "requires-approval",
      set: (openAtLogin) => app.setLoginItemSettings({ openAtLogin }),
    };
  }
  const program = process.execPath;
  return {
    // Without quotes, the runtime cuts a path at its first space, as in the folder of “Ada Lovelace”.
    opensAtLogin: () =>
      [program, `"${program}"`].some(
        (path) => app.getLoginItemSettings({ path }).executableWillLaunchAtLogin,
      ),
    openedAtLogin: () => process.argv.includes(openedAtLoginArgument),
    isForbidden: () => false,
    set: (openAtLogin) => app.setLoginItemSettings({ openAtLogin, args: [openedAtLoginArgument] }),
  };
}
