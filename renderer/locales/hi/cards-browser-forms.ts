/*
 * Describes a browser form in Hindi, from opening and refreshing to being closed, expired or
 * unavailable. No entry takes a placeholder.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * outcome_unknown and uncertain say that the last step was not confirmed, which is not the same as
 * failing. Only uncertain tells the user to close the form and ask for the page to be checked.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "hi"> = {
  "browser.form.check_failed": "फ़ॉर्म लोड नहीं हो सका। फिर से कोशिश करें।",
  "browser.form.close": "फ़ॉर्म बंद करें",
  "browser.form.ended": "फ़ॉर्म बंद कर दिया गया",
  "browser.form.expired": "फ़ॉर्म की समय-सीमा खत्म हो गई है",
  "browser.form.failed": "फ़ॉर्म लोड नहीं हुआ। इसे रीफ़्रेश करके देखें।",
  "browser.form.invalid_code": "पुष्टि कोड जाँचें",
  "browser.form.open": "फ़ॉर्म खोलें",
  "browser.form.outcome_unknown": "आखिरी चरण की पुष्टि नहीं हुई। Vesk को पेज जाँचना चाहिए।",
  "browser.form.refresh": "फ़ॉर्म रीफ़्रेश करें",
  "browser.form.unavailable": "फ़ॉर्म अब उपलब्ध नहीं है",
  "browser.form.uncertain": "आखिरी चरण की पुष्टि नहीं हुई। फ़ॉर्म बंद करें और Vesk से पेज जाँचने को कहें।",
  "browser.form.view_status": "स्थिति देखें",
};
