import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

export const app: TranslationOf<typeof english, "ru"> = {
  "app.banner.offline": "Нет подключения к интернету.",
  "app.banner.reload": "Перезагрузить",
  "app.banner.restart": "Перезапустить",
  "app.banner.unreachable": "Vesk сейчас недоступен. Пробуем ещё раз…",
  "app.banner.update": "Новая версия Vesk готова.",
  "app.session.auth_failed":
    "Vesk не смог проверить вход. Если нет интернета, всё продолжится, как только он появится.",
  "app.session.loading": "Открываем Vesk",
  "app.session.outdated": "Данными на этом устройстве уже пользовалась более новая версия Vesk.",
  "app.session.profile_failed":
    "Vesk не смог загрузить твой аккаунт. Если нет интернета, всё продолжится, как только он появится.",
  "app.session.reload": "Перезагрузить",
  "app.session.restart": "Перезапустить Vesk",
  "app.session.secure_storage_failed":
    "Vesk не смог прочитать данные для входа из защищённой памяти компьютера. Разреши доступ, если компьютер спросит.",
  "app.session.services_failed": "Vesk не смог запуститься до конца.",
  "app.session.sign_out_failed": "Vesk не смог завершить выход из аккаунта.",
  "app.session.storage_failed":
    "Vesk не смог открыть свои данные на этом устройстве. Проверь, есть ли свободное место, и попробуй ещё раз.",
  "app.session.teardown_failed": "Vesk не смог закрыть прошлый сеанс.",
  "app.session.unavailable": "В этой версии Vesk войти нельзя.",
  "app.update_required.action": "Обновить сейчас",
  "app.update_required.desc":
    "Эта версия Vesk больше не поддерживается. Обнови её и продолжи с того же места.",
  "app.update_required.title": "Пора обновиться",
  "install.done": "Vesk установлен",
  "install.updated": "Vesk обновлён до версии {version}",
  "settings.developer.active": "Используется {url}",
  "settings.developer.reset": "Сбросить",
  "settings.developer.reset_failed": "Не удалось сбросить сервер. Попробуй ещё раз.",
  "settings.developer.restart": "Перезапустить Vesk",
};
