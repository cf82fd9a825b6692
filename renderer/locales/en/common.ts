import type { Catalogue } from "@/renderer/locales/catalogue";

/** Words that many screens share. */
export const common = {
  "common.action.back": "Back",
  "common.action.cancel": "Cancel",
  "common.action.clear": "Clear",
  "common.action.close": "Close",
  "common.action.continue": "Continue",
  "common.action.dismiss": "Dismiss",
  "common.action.done": "Done",
  "common.action.retry": "Try again",
  "common.action.save": "Save",
  "common.action.sign_out": "Sign out",
  "common.emoji.category.activities": "Activities",
  "common.emoji.category.animals_nature": "Animals and nature",
  "common.emoji.category.favorites": "Favorites",
  "common.emoji.category.flags": "Flags",
  "common.emoji.category.food_drink": "Food and drink",
  "common.emoji.category.objects": "Objects",
  "common.emoji.category.people_body": "People and body",
  "common.emoji.category.smileys_emotion": "Smileys and emotion",
  "common.emoji.category.symbols": "Symbols",
  "common.emoji.category.travel_places": "Travel and places",
  "common.emoji.empty": "No emoji found",
  "common.error.generic.desc": "Something went wrong. Please try again.",
  "common.search.placeholder": "Search",
  "common.status.checking": "Checking…",
} as const satisfies Catalogue;
