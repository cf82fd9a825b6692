import type { Catalogue } from "@/renderer/locales/catalogue";

/** People: their profiles, statuses and suggestions. */
export const people = {
  // A verb: writes to the person.
  "members.action.message": "Message",
  "members.leave.confirm_action": "Leave",
  "members.more_count": { zero: "{count} more", one: "{count} more", other: "{count} more" },
  "public_profile.edit": "Edit",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Share",
  "public_profile.share_text": "Chat with @{username} on Vesk:",
  "thread_settings.details": "Details",
  "thread_settings.members": "Members",
  "threads.home.suggestions.hide": "Hide suggestions",
  "threads.home.suggestions.hide_one": "Hide {name}",
  "threads.home.suggestions.refresh": "Show other people",
  "threads.home.suggestions.title": "People you may know",
} as const satisfies Catalogue;
