import type { WebPreferences } from "electron";

/** For every window that shows one of the client's pages. Each kind adds its own arguments. */
export const clientPageSettings = (bridgeScript: string): WebPreferences => ({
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
});
