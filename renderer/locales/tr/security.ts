/*
 * Supplies the Turkish wording for confirming the user's identity, setting up a backup email,
 * importing passwords from Chrome and unlocking the wallet. Errors name the next step, because an
 * expired code calls for a new one while a failed confirmation calls for another method or device.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * wallet.lock.reason is a lower-case infinitive phrase without a full stop, meaning "to unlock the
 * vault"; it is a fragment, so a capital or a full stop would make it read as a sentence of its
 * own. {email} is followed by "adresine", which carries the ending.
 */
export const security: TranslationOf<typeof english, "tr"> = {
  "account_security.confirm.message": "Bu değişiklik, giriş yapma şeklini etkiliyor.",
  "account_security.error.confirmation_unavailable":
    "Bu yöntem burada işe yaramadı. Sen olduğunu başka bir yolla doğrula.",
  "account_security.error.signed_out": "Hesabından çıkış yapıldı. Devam etmek için yeniden giriş yap.",
  "account_security.needs_passkey":
    "Bunun için bu aygıtta bir geçiş anahtarı gerekir. Henüz yoksa bir tane ekle.",
  "settings.backup_email.confirm.email": "{email} adresine kod gönder",
  "settings.backup_email.confirm.title": "Sen olduğunu doğrula",
  "settings.backup_email.confirm.unavailable":
    "Bu aygıtta sen olduğunu doğrulamanın bir yolu yok. Giriş yaptığın başka bir aygıtta tekrar dene.",
  "settings.backup_email.error.code_expired": "Bu kodun süresi doldu. Yeni bir kod iste.",
  "settings.backup_email.error.invalid_email": "Bu, e-posta adresine benzemiyor. Kontrol edip tekrar dene.",
  "settings.backup_email.error.not_sent": "Kod gönderilemedi. Tekrar dene.",
  "settings.backup_email.error.too_many_attempts": "Çok fazla yanlış kod girildi. Yeni bir kod iste.",
  "wallet.import.chrome_direct": "Chrome’dan parolaları içe aktar",
  "wallet.import.chrome_permission":
    "Vesk, Chrome’un bu Mac’te sakladığı parolaları okur. Mac’in senden izin isteyecek.",
  "wallet.lock.reason": "kasanın kilidini açmak",
};
