/*
 * Contains the Malay text for getting into and out of an account. The wording covers the steps a
 * person meets: picking a sign-in method, giving a phone number, entering a code sent by SMS or
 * e-mail, and passing a Google or passkey check, with an error text for the ways these can go
 * wrong. Sign-out strings then spell out what will be deleted from this device, so that the choice
 * is an informed one. The map has no state or logic of its own, and its imports are types that
 * leave nothing behind at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { auth as english } from "@/renderer/locales/en/auth";

/**
 * In auth.methods.legal, {terms} and {privacy} must survive translation; legal_terms and
 * legal_privacy are phrased to fit those slots. The resend countdown has two shapes: {seconds} is
 * followed by "saat" and so takes a bare number, 30 giving "Cuba lagi dalam 30 saat", while {time}
 * has no unit after it and needs a formatted time. The \n in onboarding.intro.welcome is a
 * deliberate line break. sign_out.deletes_drafts states a count, 2 giving "2 draf pada peranti ini
 * akan dipadamkan.", whereas may_delete_unsent is conditional because the check for drafts and
 * unsent messages failed.
 */
export const auth: TranslationOf<typeof english, "ms"> = {
  "account_security.code.label": "Kod",
  "account_security.code.resend": "Hantar kod baharu",
  "auth.error.account_deleting": "Akaun ini sedang dipadamkan. Anda boleh mendaftar semula setelah selesai.",
  "auth.error.attempts": "Terlalu banyak percubaan. Sila tunggu sebentar, kemudian cuba lagi.",
  "auth.error.code.expired": "Kod itu telah tamat tempoh. Sila minta kod baharu.",
  "auth.error.code.incorrect": "Kod salah. Sila cuba lagi.",
  "auth.error.google.cancelled": "Log masuk dengan Google telah dibatalkan.",
  "auth.error.google.mismatch_retry":
    "Akaun Google itu bukan untuk nombor ini. Sila cuba lagi dengan akaun yang anda gunakan sebelum ini.",
  "auth.error.google.not_linked":
    "Akaun Google itu tidak dipautkan dengan akaun Vesk anda. Sila cuba akaun lain.",
  "auth.error.google.rejected": "Tidak dapat log masuk dengan Google. Sila cuba lagi.",
  "auth.error.network_unavailable": "Tidak dapat bersambung. Sila semak sambungan anda, kemudian cuba lagi.",
  "auth.error.phone.country_not_supported": "Vesk belum dapat menghantar kod ke negara ini.",
  "auth.error.phone.in_use": "Nombor ini milik akaun lain.",
  "auth.error.phone.invalid": "Itu nampaknya bukan nombor telefon. Sila semak, kemudian cuba lagi.",
  "auth.error.phone.invalid_for_code":
    "Nombor itu nampaknya bukan nombor {code}. Semak nombor dan kod negara.",
  "auth.error.verification_unavailable": "Tidak dapat menghantar kod ke nombor ini sekarang.",
  "auth.google.action.change_phone": "Gunakan nombor lain",
  "auth.google.sign_in.description": "Sahkan identiti anda dengan akaun Google yang anda gunakan untuk Vesk.",
  "auth.google.sign_in.title": "Selamat kembali",
  "auth.mailbox.code.sent_to": "Kami telah menghantar kod 6 digit ke {email}.",
  "auth.mailbox.code.title": "Semak e-mel anda",
  "auth.mailbox.sign_in.description":
    "Untuk mengesahkan identiti anda, kami akan menghantar kod ke e-mel anda.",
  "auth.methods.conflict": "Cara log masuk ini tidak tersedia untuk akaun anda. Sila cuba cara lain.",
  "auth.methods.continue_apple": "Teruskan dengan Apple",
  "auth.methods.continue_google": "Teruskan dengan Google",
  "auth.methods.continue_phone_number": "Teruskan dengan nombor telefon",
  "auth.methods.legal":
    "Dengan meneruskan, anda bersetuju dengan {terms} kami dan mengambil maklum tentang {privacy} kami.",
  "auth.methods.legal_privacy": "Dasar Privasi",
  "auth.methods.legal_terms": "Syarat Perkhidmatan",
  "auth.passkey.action.use": "Gunakan kunci laluan",
  "auth.passkey.sign_in.required": "Akaun ini memerlukan kunci laluannya untuk log masuk.",
  "auth.passkey.sign_in.use_email": "Gunakan e-mel",
  "auth.passkey.sign_in.use_google": "Gunakan Google",
  "auth.phone.code.change_number": "Tukar nombor",
  "auth.phone.code.continue": "Teruskan",
  "auth.phone.code.resend.countdown": "Cuba lagi dalam {seconds} saat",
  "auth.phone.code.resend.countdown_time": "Cuba lagi dalam {time}",
  "auth.phone.code.resend.prefix": "Tidak terima kod?",
  "auth.phone.code.resend.ready": "Hantar kod baharu",
  "auth.phone.code.sent_to": "Kami telah menghantar kod 6 digit ke {phone}.",
  "auth.phone.code.title": "Masukkan kod anda",
  "auth.phone.fallback.or": "atau",
  "auth.phone.fallback.retry_countdown": "Cuba lagi ({time})",
  "auth.phone.number.continue.phone": "Hantar kod",
  "auth.phone.number.description": "Kami akan menghantar kod melalui SMS untuk mengesahkan identiti anda.",
  "auth.phone.number.title": "Apakah nombor telefon anda?",
  "auth.tester.sign_in": "Log masuk sebagai penguji",
  "gmail.onboarding.action.continue_with_google": "Teruskan dengan Google",
  "gmail.onboarding.description":
    "Sambungkan akaun Google anda supaya Vesk dapat membantu dengan e-mel dan rancangan anda.",
  "gmail.onboarding.title": "Bawa Gmail anda bersama",
  "onboarding.intro.reveal": "Mulakan",
  "onboarding.intro.welcome": "Selamat datang\nke Vesk",
  "settings.platforms.vesk_text": "Hantar SMS kepada Vesk",
  "settings.sign_out.confirmation": "Adakah anda mahu log keluar daripada Vesk pada peranti ini?",
  "settings.sign_out_everywhere.confirm": "Log keluar di semua tempat",
  "settings.sign_out_everywhere.message":
    "Anda akan dilog keluar pada semua peranti anda, termasuk peranti ini.",
  "settings.sign_out_everywhere.title": "Log keluar di semua tempat?",
  "sign_out.deletes_app_data":
    "Apa yang disimpan oleh aplikasi dalam sembang anda pada peranti ini sahaja akan dipadamkan.",
  "sign_out.deletes_drafts": {
    zero: "{count} draf pada peranti ini akan dipadamkan.",
    other: "{count} draf pada peranti ini akan dipadamkan.",
  },
  "sign_out.deletes_messages": {
    zero: "{count} mesej yang belum dihantar pada peranti ini akan dipadamkan.",
    other: "{count} mesej yang belum dihantar pada peranti ini akan dipadamkan.",
  },
  "sign_out.keeps_data": "Vesk masih mempunyai data daripada {sources}.",
  "sign_out.may_delete_unsent":
    "Tidak dapat menyemak mesej yang belum dihantar dan draf. Jika ada pada peranti ini, mesej dan draf itu akan dipadamkan.",
  "text_vesk.sign_in": "Log masuk dengan nombor yang akan anda gunakan untuk menghantar SMS.",
};
