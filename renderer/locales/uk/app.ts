/*
 * Carries the Ukrainian text for the state of the application as a whole: connection and update
 * banners, start-up and sign-in failures, the forced-update screen, install notices and the
 * developer server setting. The ids span several prefixes, so settings.developer entries are found
 * here as well as whatever the prefix might suggest.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * Reload ("Перезавантажити") and restart ("Перезапустити") are separate actions, and the two verbs
 * must not be swapped. The auth_failed and profile_failed texts say work will continue once the
 * connection returns, so they suit failures that are retried without the user; storage_failed
 * instead asks the user to check free space and try again. A {version} of 4.2 gives "Vesk оновлено
 * до версії 4.2", so pass the bare number without a word before it.
 */
export const app: TranslationOf<typeof english, "uk"> = {
  "app.banner.offline": "Немає інтернету.",
  "app.banner.reload": "Перезавантажити",
  "app.banner.restart": "Перезапустити",
  "app.banner.unreachable": "Зараз немає зв’язку з Vesk. Пробуємо ще раз…",
  "app.banner.update": "Нова версія Vesk готова.",
  "app.session.auth_failed":
    "Не вдалося перевірити твій вхід. Якщо немає інтернету, Vesk продовжить, щойно з’єднання відновиться.",
  "app.session.loading": "Vesk відкривається",
  "app.session.outdated": "Даними на цьому пристрої вже користувалася новіша версія Vesk.",
  "app.session.profile_failed":
    "Не вдалося завантажити твій обліковий запис. Якщо немає інтернету, Vesk продовжить, щойно з’єднання відновиться.",
  "app.session.reload": "Перезавантажити",
  "app.session.restart": "Перезапустити Vesk",
  "app.session.secure_storage_failed":
    "Vesk не має доступу до захищеного сховища, де зберігається твій вхід. Дозволь доступ, якщо комп’ютер запитає.",
  "app.session.services_failed": "Vesk не вдалося запуститися до кінця.",
  "app.session.sign_out_failed": "Не вдалося завершити вихід.",
  "app.session.storage_failed":
    "Не вдалося відкрити дані Vesk на цьому пристрої. Перевір, чи є вільне місце, і спробуй ще раз.",
  "app.session.teardown_failed": "Не вдалося закрити твій попередній сеанс.",
  "app.session.unavailable": "У цій версії Vesk увійти неможливо.",
  "app.update_required.action": "Оновити зараз",
  "app.update_required.desc":
    "Ця версія Vesk більше не підтримується. Онови її, щоб продовжити з того самого місця.",
  "app.update_required.title": "Час оновитися",
  "install.done": "Vesk установлено",
  "install.updated": "Vesk оновлено до версії {version}",
  "settings.developer.active": "Використовується {url}",
  "settings.developer.reset": "Скинути",
  "settings.developer.reset_failed": "Не вдалося скинути сервер. Спробуй ще раз.",
  "settings.developer.restart": "Перезапустити Vesk",
};
