/*
 * Danish labels for member lists, public profiles and suggestions of people the user may know.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * For 1 the more_count text is "1 mere"; 0 and 2 give "0 flere" and "2 flere". The share text ends
 * in a colon and expects something after it. {username} is passed without the @, which the text
 * adds.
 */
export const people: TranslationOf<typeof english, "da"> = {
  "members.action.message": "Skriv besked",
  "members.leave.confirm_action": "Forlad",
  "members.more_count": { zero: "{count} flere", one: "{count} mere", other: "{count} flere" },
  "public_profile.edit": "Rediger",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Del",
  "public_profile.share_text": "Chat med @{username} på Vesk:",
  "thread_settings.details": "Detaljer",
  "thread_settings.members": "Medlemmer",
  "threads.home.suggestions.hide": "Skjul forslag",
  "threads.home.suggestions.hide_one": "Skjul {name}",
  "threads.home.suggestions.refresh": "Vis andre personer",
  "threads.home.suggestions.title": "Personer, du måske kender",
};
