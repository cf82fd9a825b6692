import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

export const security: TranslationOf<typeof english, "uk"> = {
  "account_security.confirm.message": "Ця зміна впливає на те, як ти входиш.",
  "account_security.error.confirmation_unavailable":
    "Тут це не спрацювало. Підтвердь, що це ти, в інший спосіб.",
  "account_security.error.signed_out": "Твій сеанс завершено. Увійди знову, щоб продовжити.",
  "account_security.needs_passkey":
    "Для цього потрібен ключ доступу на цьому пристрої. Якщо його ще немає, додай.",
  "settings.backup_email.confirm.email": "Надіслати код на {email}",
  "settings.backup_email.confirm.title": "Підтвердь, що це ти",
  "settings.backup_email.confirm.unavailable":
    "На цьому пристрої немає способу підтвердити, що це ти. Спробуй на іншому, де вже виконано вхід.",
  "settings.backup_email.error.code_expired": "Термін дії цього коду минув. Попроси новий.",
  "settings.backup_email.error.invalid_email":
    "Це не схоже на адресу електронної пошти. Перевір її і спробуй ще раз.",
  "settings.backup_email.error.not_sent": "Не вдалося надіслати код. Спробуй ще раз.",
  "settings.backup_email.error.too_many_attempts": "Забагато неправильних кодів. Попроси новий.",
  "wallet.import.chrome_direct": "Імпортувати паролі з Chrome",
  "wallet.import.chrome_permission":
    "Vesk прочитає паролі, які Chrome зберігає на цьому Mac. Твій Mac попросить дозволу.",
  "wallet.lock.reason": "розблокувати твоє сховище",
};
