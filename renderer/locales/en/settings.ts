import type { Catalogue } from "@/renderer/locales/catalogue";

/** The settings dialog, and its general sections. */
export const settings = {
  "settings.general.menu_bar": "Show Vesk in the menu bar",
  "settings.general.menu_bar_detail": "Reach Vesk from there while its window is closed.",
  "settings.general.message_sounds": "Message sounds",
  "settings.general.message_sounds_detail": "Play a sound when messages are sent and arrive.",
  "settings.general.open_at_login": "Open at login",
  "settings.general.open_at_login_detail": "Vesk starts when you sign in to your computer.",
  "settings.general.sounds": "Sounds",
  "settings.general.system_tray": "Show Vesk in the system tray",
  "settings.general.system_tray_detail": "Reach Vesk from there while its window is closed.",
  "settings.general.title": "General",
  "settings.maps.apple": "Apple Maps",
  "settings.maps.google": "Google Maps",
  "settings.maps.title": "Open places in",
  "settings.platforms.title": "Other devices",
  "settings.privacy": "Privacy Policy",
  "settings.terms": "Terms of Service",
} as const satisfies Catalogue;
