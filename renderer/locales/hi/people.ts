/*
 * Serves member lists, public profiles and suggestions of people the user may know, in Hindi.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * The @ before {username} is literal, so the value comes without it. share_text ends in a colon to
 * lead into what follows it.
 */
export const people: TranslationOf<typeof english, "hi"> = {
  "members.action.message": "संदेश भेजें",
  "members.leave.confirm_action": "छोड़ें",
  "members.more_count": { zero: "{count} और", one: "{count} और", other: "{count} और" },
  "public_profile.edit": "संपादित करें",
  "public_profile.handle": "@{username}",
  "public_profile.share": "साझा करें",
  "public_profile.share_text": "Vesk पर @{username} से चैट करें:",
  "thread_settings.details": "विवरण",
  "thread_settings.members": "सदस्य",
  "threads.home.suggestions.hide": "सुझाव छिपाएँ",
  "threads.home.suggestions.hide_one": "{name} को छिपाएँ",
  "threads.home.suggestions.refresh": "दूसरे लोग दिखाएँ",
  "threads.home.suggestions.title": "शायद आप इन्हें जानते हों",
};
