/*
 * Supplies the Czech text for member lists, public profiles and suggestions of people to chat
 * with.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * more_count has no noun, yet the adjective still inflects: “Další 3” but “Dalších 5”. share_text
 * ends in a colon, leaving room for whatever is placed after it.
 */
export const people: TranslationOf<typeof english, "cs"> = {
  "members.action.message": "Napsat",
  "members.leave.confirm_action": "Odejít",
  "members.more_count": {
    zero: "Dalších {count}",
    one: "Další {count}",
    few: "Další {count}",
    many: "Další {count}",
    other: "Dalších {count}",
  },
  "public_profile.edit": "Upravit",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Sdílet",
  "public_profile.share_text": "Chatujte ve Vesku s @{username}:",
  "thread_settings.details": "Podrobnosti",
  "thread_settings.members": "Členové",
  "threads.home.suggestions.hide": "Skrýt návrhy",
  "threads.home.suggestions.hide_one": "Skrýt: {name}",
  "threads.home.suggestions.refresh": "Ukázat další lidi",
  "threads.home.suggestions.title": "Lidé, které možná znáte",
};
