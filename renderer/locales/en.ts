import type { Catalogue, TranslationOf } from "./catalogue";

/** Every text of the pages. */
export const en = {
  "common.error.generic.desc": "Something went wrong. Please try again.",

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

/** What the module of another language exports as its default. */
export type Translation = TranslationOf<typeof en>;
