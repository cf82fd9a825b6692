import type { Catalogue } from "@/renderer/locales/catalogue";

/** Choosing keys. */
export const shortcuts = {
  "settings.shortcuts.error.taken": "Another app uses {keys}. Try other keys.",
  "settings.shortcuts.error.unsupported": "{keys} can’t be used in every app. Try other keys.",
  "settings.shortcuts.group.sending": "Sending",
  "settings.shortcuts.hint": "Choose a shortcut and press new keys, or Backspace to remove it.",
  "settings.shortcuts.recording": "Press keys…",
  "settings.shortcuts.reset": "Reset to default",
  "settings.shortcuts.reset_all": "Reset all shortcuts",
  "settings.shortcuts.reset_done": "Shortcuts reset",
  "settings.shortcuts.send": "Send message",
  "settings.shortcuts.send_option": "{send} sends, {line} starts a new line",
  "settings.shortcuts.unassigned": "None",
} as const satisfies Catalogue;
