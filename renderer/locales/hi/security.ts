/*
 * Words identity checks, passkeys, backup email codes, password import from Chrome and unlocking
 * the wallet in Hindi. Several lines name another way forward, such as a different device or a new
 * code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * wallet.lock.reason is a fragment, not a sentence: it ends in the infinitive करने and needs other
 * text around it to complete the meaning. code_expired and too_many_attempts both call for a new
 * code, while not_sent only asks for another try.
 */
export const security: TranslationOf<typeof english, "hi"> = {
  "account_security.confirm.message": "इस बदलाव का असर आपके साइन इन करने के तरीके पर पड़ता है।",
  "account_security.error.confirmation_unavailable":
    "यहाँ यह नहीं हो सका। किसी और तरीके से पुष्टि करें कि यह आप ही हैं।",
  "account_security.error.signed_out": "आपको साइन आउट कर दिया गया है। जारी रखने के लिए फिर से साइन इन करें।",
  "account_security.needs_passkey": "इसके लिए इस डिवाइस पर एक पासकी चाहिए। अगर अभी नहीं है, तो एक जोड़ें।",
  "settings.backup_email.confirm.email": "{email} पर कोड भेजें",
  "settings.backup_email.confirm.title": "पुष्टि करें कि यह आप ही हैं",
  "settings.backup_email.confirm.unavailable":
    "इस डिवाइस पर यह पुष्टि करने का कोई तरीका नहीं है कि यह आप ही हैं। किसी ऐसे डिवाइस पर कोशिश करें जिस पर आप साइन इन हैं।",
  "settings.backup_email.error.code_expired": "इस कोड की समय-सीमा खत्म हो गई है। नया कोड मँगाएँ।",
  "settings.backup_email.error.invalid_email": "यह ईमेल पता नहीं लगता। इसे जाँचें और फिर से कोशिश करें।",
  "settings.backup_email.error.not_sent": "कोड नहीं भेजा जा सका। फिर से कोशिश करें।",
  "settings.backup_email.error.too_many_attempts": "बहुत बार गलत कोड डाला गया। नया कोड मँगाएँ।",
  "wallet.import.chrome_direct": "Chrome से पासवर्ड इंपोर्ट करें",
  "wallet.import.chrome_permission":
    "Vesk वे पासवर्ड पढ़ता है जो Chrome इस Mac पर रखता है। आपका Mac आपसे अनुमति माँगेगा।",
  "wallet.lock.reason": "आपकी तिजोरी अनलॉक करने",
};
