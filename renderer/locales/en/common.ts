import type { Catalogue } from "@/renderer/locales/catalogue";

/** Words that many screens share. */
export const common = {
  "common.action.back": "Back",
  "common.action.cancel": "Cancel",
  "common.action.close": "Close",
  "common.action.continue": "Continue",
  "common.action.dismiss": "Dismiss",
  "common.action.done": "Done",
  "common.action.retry": "Try again",
  "common.action.save": "Save",
  "common.action.sign_out": "Sign out",
  "common.error.generic.desc": "Something went wrong. Please try again.",
} as const satisfies Catalogue;
