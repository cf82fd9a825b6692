/*
 * Holds the Russian wording for confirming identity, setting a backup email by code, importing
 * Chrome passwords and unlocking the vault. The error texts pair what went wrong with the next
 * step to take.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * An expired code and too many wrong codes both tell the reader to request a new one, while a
 * failed send says to try again. The unlock reason starts in lower case and has no full stop, so
 * it reads as the end of a longer sentence; keep that form.
 */
export const security: TranslationOf<typeof english, "ru"> = {
  "account_security.confirm.message": "Это изменение касается входа в аккаунт.",
  "account_security.error.confirmation_unavailable":
    "Здесь это не сработало. Подтверди, что это ты, другим способом.",
  "account_security.error.signed_out": "Сеанс завершён. Войди снова, чтобы продолжить.",
  "account_security.needs_passkey":
    "Для этого нужен ключ входа на этом устройстве. Если его ещё нет, добавь.",
  "settings.backup_email.confirm.email": "Отправить код на {email}",
  "settings.backup_email.confirm.title": "Подтверди, что это ты",
  "settings.backup_email.confirm.unavailable":
    "На этом устройстве подтвердить, что это ты, нельзя. Попробуй на другом, где выполнен вход.",
  "settings.backup_email.error.code_expired": "Срок действия кода истёк. Запроси новый.",
  "settings.backup_email.error.invalid_email":
    "Это не похоже на адрес почты. Проверь его и попробуй ещё раз.",
  "settings.backup_email.error.not_sent": "Не удалось отправить код. Попробуй ещё раз.",
  "settings.backup_email.error.too_many_attempts": "Слишком много неверных кодов. Запроси новый.",
  "wallet.import.chrome_direct": "Импорт паролей из Chrome",
  "wallet.import.chrome_permission":
    "Vesk прочитает пароли, которые Chrome хранит на этом Mac. Компьютер попросит твоего разрешения.",
  "wallet.lock.reason": "разблокировать твоё Хранилище",
};
