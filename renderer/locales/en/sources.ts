import type { Catalogue } from "@/renderer/locales/catalogue";

/** What the assistant may use of this computer. */
export const sources = {
  "desktop_sources.contacts.blocked": "Needs access to your contacts",
  "desktop_sources.files.blocked": "Needs access to your files",
  "desktop_sources.files.name": "Files",
  // As macOS names the permission. So are Automation, Screen Recording and Location Services.
  "desktop_sources.messages.blocked": "Needs Full Disk Access",
  "desktop_sources.notes.blocked": "Needs Automation for Notes",
  "desktop_sources.reminders.blocked": "Needs access to your reminders",
  "desktop_sources.screen.blocked": "Needs Screen Recording. Then restart Vesk.",
  "desktop_sources.screen.name": "Screen",
  "location.action.connect": "Share your location",
  "location.action.disconnect": "Stop sharing your location",
  "location.status.blocked": "Needs Location Services",
  "location.status.failed": "Your location couldn’t be shared",
  "location.status.off": "Tells Vesk where you are",
  "location.status.sharing": "Shared from this Mac",
  "notes.title": "Notes",
  "settings.sources.disconnect": "Disconnect {name}",
  "settings.sources.more": "More for {name}",
} as const satisfies Catalogue;
