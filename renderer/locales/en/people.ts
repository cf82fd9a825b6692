import type { Catalogue } from "@/renderer/locales/catalogue";

/** People: their profiles, statuses and suggestions. */
export const people = {
  "members.action.message": "Message",
  "threads.home.suggestions.hide": "Hide suggestions",
  "threads.home.suggestions.hide_one": "Hide {name}",
  "threads.home.suggestions.refresh": "Show other people",
  "threads.home.suggestions.title": "People you may know",
} as const satisfies Catalogue;
