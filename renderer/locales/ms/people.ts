/*
 * Supplies Malay text for member lists, profile sharing and suggestions of people the user may
 * know.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * The strings add the @ before {username}, so a value that already has one would show it twice.
 * The share text ends in a colon and expects something to follow it, so it shouldn't be closed
 * with a full stop.
 */
export const people: TranslationOf<typeof english, "ms"> = {
  "members.action.message": "Hantar mesej",
  "members.leave.confirm_action": "Keluar",
  "members.more_count": { zero: "{count} lagi", other: "{count} lagi" },
  "public_profile.edit": "Edit",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Kongsi",
  "public_profile.share_text": "Bersembang dengan @{username} di Vesk:",
  "thread_settings.details": "Butiran",
  "thread_settings.members": "Ahli",
  "threads.home.suggestions.hide": "Sembunyikan cadangan",
  "threads.home.suggestions.hide_one": "Sembunyikan {name}",
  "threads.home.suggestions.refresh": "Tunjukkan orang lain",
  "threads.home.suggestions.title": "Orang yang mungkin anda kenali",
};
