/*
 * Supplies the Indonesian wording for confirming a sensitive account change, checking a backup
 * email by code, importing browser passwords and unlocking the vault. Both imports are type-only,
 * so they vanish at run time and the English table is used here only for checking.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * Translate the values only; the keys are shared with the English table and must change together
 * with it. Keep {email} exactly as spelled, since it marks where the address goes. The
 * wallet.lock.reason text is a lower-case fragment without a full stop, so it can finish a longer
 * sentence.
 */
export const security: TranslationOf<typeof english, "id"> = {
  "account_security.confirm.message": "Perubahan ini memengaruhi caramu masuk.",
  "account_security.error.confirmation_unavailable":
    "Cara itu tidak berhasil di sini. Konfirmasi bahwa ini kamu dengan cara lain.",
  "account_security.error.signed_out": "Kamu telah keluar. Masuk lagi untuk melanjutkan.",
  "account_security.needs_passkey":
    "Untuk ini, perlu ada kunci sandi di perangkat ini. Jika belum ada, tambahkan satu.",
  "settings.backup_email.confirm.email": "Kirim kode ke {email}",
  "settings.backup_email.confirm.title": "Konfirmasi bahwa ini kamu",
  "settings.backup_email.confirm.unavailable":
    "Perangkat ini tidak bisa dipakai untuk mengonfirmasi bahwa ini kamu. Coba lagi di perangkat lain tempat kamu sudah masuk.",
  "settings.backup_email.error.code_expired": "Kode itu sudah kedaluwarsa. Minta kode baru.",
  "settings.backup_email.error.invalid_email":
    "Sepertinya itu bukan alamat email. Periksa lagi, lalu coba sekali lagi.",
  "settings.backup_email.error.not_sent": "Tidak bisa mengirim kode. Coba lagi.",
  "settings.backup_email.error.too_many_attempts": "Terlalu banyak kode yang salah. Minta kode baru.",
  "wallet.import.chrome_direct": "Impor kata sandi dari Chrome",
  "wallet.import.chrome_permission":
    "Vesk membaca kata sandi yang disimpan Chrome di Mac ini. Mac kamu akan meminta izinmu.",
  "wallet.lock.reason": "membuka brankasmu",
};
