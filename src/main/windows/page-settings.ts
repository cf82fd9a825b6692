import type { WebPreferences } from "electron";

export type Windows = Readonly<{
  /** For every window that shows one of the client's pages. Each kind adds its own arguments. */
  pageSettings: WebPreferences;
}>;

type Needs = Readonly<{
  /** The file of the built script that gives a page its `desktopBridge`. */
  bridgeScript: string;
}>;

/** What the client's windows have in common. */
export function createWindows({ bridgeScript }: Needs): Windows {
  return {
    pageSettings: {
      preload: bridgeScript,
      contextIsolation: true,
      sandbox: true,
      nodeIntegration: false,
      webSecurity: true,
      webviewTag: false,
      // The engine's PDF viewer counts as a plugin.
      plugins: true,
      // Otherwise a script is cached only once it ran often, and the next start compiles it again.
      v8CacheOptions: "bypassHeatCheck",
    },
  };
}
