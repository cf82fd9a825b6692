/*
 * Holds the Portuguese text for confirming identity before a sensitive account change, for emailed
 * codes and for unlocking or filling the password store.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The code errors lead to different next steps: an expired code or too many wrong ones asks for a
 * new code, while a failed send asks for a retry. "wallet.lock.reason" is a lower-case infinitive
 * with no full stop, unlike its neighbours, so it reads as the tail of a longer sentence;
 * capitalising or punctuating it would break that.
 */
export const security: TranslationOf<typeof english, "pt-BR"> = {
  "account_security.confirm.message": "Esta alteração afeta a forma como você entra.",
  "account_security.error.confirmation_unavailable":
    "Isso não funcionou aqui. Confirme que é você de outra forma.",
  "account_security.error.signed_out": "Sua sessão foi encerrada. Entre novamente para continuar.",
  "account_security.needs_passkey":
    "Para isso, é preciso uma chave de acesso neste dispositivo. Se ainda não houver, adicione uma.",
  "settings.backup_email.confirm.email": "Enviar um código para {email}",
  "settings.backup_email.confirm.title": "Confirme que é você",
  "settings.backup_email.confirm.unavailable":
    "Neste dispositivo, não há como confirmar que é você. Tente novamente em outro em que você já tenha entrado.",
  "settings.backup_email.error.code_expired": "Esse código expirou. Peça um novo.",
  "settings.backup_email.error.invalid_email":
    "Isso não parece um endereço de e-mail. Confira e tente novamente.",
  "settings.backup_email.error.not_sent": "Não foi possível enviar o código. Tente novamente.",
  "settings.backup_email.error.too_many_attempts": "Foram muitos códigos errados. Peça um novo.",
  "wallet.import.chrome_direct": "Importar senhas do Chrome",
  "wallet.import.chrome_permission":
    "O Vesk lê as senhas que o Chrome guarda neste Mac. Seu Mac vai pedir sua permissão.",
  "wallet.lock.reason": "desbloquear seu Cofre",
};
