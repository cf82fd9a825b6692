/*
 * Texts for a form that a person opens, refreshes and closes, with what to say once it has ended,
 * expired or failed.
 */
import type { Catalogue } from "@/renderer/locales/catalogue";

/**
 * `failed` suggests a refresh, but `uncertain` sends the person back to Vesk, because an
 * unconfirmed last step may already have taken effect.
 */
export const cardsBrowserForms = {
  "browser.form.check_failed": "Couldn’t load the form. Try again.",
  "browser.form.close": "Close the form",
  "browser.form.ended": "The form was closed",
  "browser.form.expired": "The form has expired",
  "browser.form.failed": "The form didn’t load. Try refreshing it.",
  "browser.form.invalid_code": "Check the verification code",
  "browser.form.open": "Open the form",
  "browser.form.outcome_unknown": "The last step wasn’t confirmed. Vesk should check the page.",
  "browser.form.refresh": "Refresh the form",
  "browser.form.unavailable": "The form is no longer available",
  "browser.form.uncertain": "The last step wasn’t confirmed. Close the form and ask Vesk to check the page.",
  "browser.form.view_status": "View the status",
} as const satisfies Catalogue;
