import type { Catalogue } from "@/renderer/locales/catalogue";

/** Starting, recovering and updating the client. */
export const app = {
  "start.language": "Language",
  "start.language.name": "English",
  "start.platform": "Runs in",
  "start.platform.browser": "A browser",
  "start.platform.desktop": "The desktop app",
  "start.service": "Service",
  "start.title": "Vesk",
  "start.version": "Version",
  "start.window": "Window",
  "start.window.capture": "Quick capture",
  "start.window.main": "Main",
  "start.window.popout": "Widget",
} as const satisfies Catalogue;
