/*
 * Holds the European Portuguese text for confirming identity before a sensitive account change,
 * for backup e-mail codes, and for importing and unlocking saved passwords. The backup e-mail
 * management labels sit in the privacy catalogue, so the wording of the two has to agree.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The unlock reason is a lower-case infinitive phrase without a full stop, so it reads as the end
 * of a longer sentence; capitalising it would break that reading. "Pede um novo" refers back to
 * the masculine "código", both for an expired code and after too many wrong ones.
 */
export const security: TranslationOf<typeof english, "pt-PT"> = {
  "account_security.confirm.message": "Esta alteração afeta a forma como inicias sessão.",
  "account_security.error.confirmation_unavailable":
    "Isso não funcionou aqui. Confirma de outra forma que és tu.",
  "account_security.error.signed_out": "A tua sessão terminou. Inicia sessão novamente para continuar.",
  "account_security.needs_passkey":
    "Para isto, é precisa uma chave de acesso neste dispositivo. Se ainda não houver, adiciona uma.",
  "settings.backup_email.confirm.email": "Enviar um código para {email}",
  "settings.backup_email.confirm.title": "Confirma que és tu",
  "settings.backup_email.confirm.unavailable":
    "Não há forma de confirmar neste dispositivo que és tu. Tenta novamente noutro em que tenhas a sessão iniciada.",
  "settings.backup_email.error.code_expired": "Esse código expirou. Pede um novo.",
  "settings.backup_email.error.invalid_email":
    "Isso não parece um endereço de e-mail. Verifica-o e tenta novamente.",
  "settings.backup_email.error.not_sent": "Não foi possível enviar o código. Tenta novamente.",
  "settings.backup_email.error.too_many_attempts": "Demasiados códigos errados. Pede um novo.",
  "wallet.import.chrome_direct": "Importar palavras-passe do Chrome",
  "wallet.import.chrome_permission":
    "O Vesk lê as palavras-passe que o Chrome guarda neste Mac. O Mac vai pedir a tua autorização.",
  "wallet.lock.reason": "desbloquear o teu Cofre",
};
