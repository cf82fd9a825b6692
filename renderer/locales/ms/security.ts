/*
 * Covers the Malay texts for confirming identity, backup email codes, passkeys and importing
 * passwords from Chrome. The errors steer towards a way forward: another method, another device, a
 * new code or signing in again.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The lock reason is a lower-case phrase without a subject or full stop, so it reads as the end of
 * a longer sentence; capitalising it or adding a stop would break that. Expired codes and too many
 * wrong ones both call for a new code, since the old one can't be used, whereas a code that wasn't
 * sent calls for a retry.
 */
export const security: TranslationOf<typeof english, "ms"> = {
  "account_security.confirm.message": "Perubahan ini melibatkan cara anda log masuk.",
  "account_security.error.confirmation_unavailable":
    "Cara itu tidak berjaya di sini. Sila sahkan identiti anda dengan cara lain.",
  "account_security.error.signed_out": "Anda telah dilog keluar. Sila log masuk semula untuk meneruskan.",
  "account_security.needs_passkey":
    "Untuk ini, perlu ada kunci laluan pada peranti ini. Jika belum ada, tambah satu.",
  "settings.backup_email.confirm.email": "Hantar kod ke {email}",
  "settings.backup_email.confirm.title": "Sahkan identiti anda",
  "settings.backup_email.confirm.unavailable":
    "Identiti anda tidak boleh disahkan pada peranti ini. Sila cuba lagi pada peranti lain tempat anda sudah log masuk.",
  "settings.backup_email.error.code_expired": "Kod itu telah tamat tempoh. Sila minta kod baharu.",
  "settings.backup_email.error.invalid_email":
    "Itu nampaknya bukan alamat e-mel. Sila semak, kemudian cuba lagi.",
  "settings.backup_email.error.not_sent": "Tidak dapat menghantar kod. Sila cuba lagi.",
  "settings.backup_email.error.too_many_attempts": "Terlalu banyak kod yang salah. Sila minta kod baharu.",
  "wallet.import.chrome_direct": "Import kata laluan daripada Chrome",
  "wallet.import.chrome_permission":
    "Vesk membaca kata laluan yang disimpan oleh Chrome pada Mac ini. Mac anda akan meminta kebenaran anda.",
  "wallet.lock.reason": "membuka kunci peti simpanan anda",
};
