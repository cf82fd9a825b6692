/*
 * Holds the Bulgarian wording for confirming identity, setting a backup email and importing or
 * unlocking saved passwords. The error texts tell the reader what to do next, so each must match
 * its own cause.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * An expired code and too many wrong codes both ask for a new code, while a failed send asks to
 * try again. The wallet lock reason is a lower-case fragment without a full stop, so it reads as
 * the end of a longer sentence.
 */
export const security: TranslationOf<typeof english, "bg"> = {
  "account_security.confirm.message": "Тази промяна засяга начина, по който влизате.",
  "account_security.error.confirmation_unavailable":
    "Тук не се получи. Потвърдете, че сте вие, по друг начин.",
  "account_security.error.signed_out": "Вече не сте в акаунта си. Влезте отново, за да продължите.",
  "account_security.needs_passkey":
    "За това е нужен ключ за достъп на това устройство. Ако още няма такъв, добавете го.",
  "settings.backup_email.confirm.email": "Изпращане на код на {email}",
  "settings.backup_email.confirm.title": "Потвърдете, че сте вие",
  "settings.backup_email.confirm.unavailable":
    "На това устройство няма как да потвърдите, че сте вие. Опитайте на друго, на което сте влезли.",
  "settings.backup_email.error.code_expired": "Този код е изтекъл. Поискайте нов.",
  "settings.backup_email.error.invalid_email":
    "Това не прилича на имейл адрес. Проверете го и опитайте отново.",
  "settings.backup_email.error.not_sent": "Кодът не можа да се изпрати. Опитайте отново.",
  "settings.backup_email.error.too_many_attempts": "Твърде много грешни кодове. Поискайте нов.",
  "wallet.import.chrome_direct": "Импортиране на пароли от Chrome",
  "wallet.import.chrome_permission":
    "Vesk чете паролите, които Chrome пази на този Mac. Вашият Mac ще поиска разрешение.",
  "wallet.lock.reason": "отключи трезора ви",
};
