/*
 * Supplies the Turkish wording for member lists, public profiles and suggestions of people to chat
 * with.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * "Gizle: {name}" puts the name after a colon, and "@{username} ile" uses a separate word, so
 * neither inserted value needs a case ending. "@{username}" has no letters once its placeholder is
 * removed, so it may match the English text.
 */
export const people: TranslationOf<typeof english, "tr"> = {
  "members.action.message": "Mesaj yaz",
  "members.leave.confirm_action": "Ayrıl",
  "members.more_count": { zero: "{count} kişi daha", one: "{count} kişi daha", other: "{count} kişi daha" },
  "public_profile.edit": "Düzenle",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Paylaş",
  "public_profile.share_text": "Vesk’te @{username} ile sohbet et:",
  "thread_settings.details": "Ayrıntılar",
  "thread_settings.members": "Üyeler",
  "threads.home.suggestions.hide": "Önerileri gizle",
  "threads.home.suggestions.hide_one": "Gizle: {name}",
  "threads.home.suggestions.refresh": "Başka kişiler göster",
  "threads.home.suggestions.title": "Tanıyor olabileceğin kişiler",
};
