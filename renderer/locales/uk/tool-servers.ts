import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

export const toolServers: TranslationOf<typeof english, "uk"> = {
  "connectors.mcp.action.remove": "Вилучити",
  "connectors.mcp.add.action": "Додати сервер інструментів",
  "connectors.mcp.add.failed": "Не вдалося додати сервер. Спробуй ще раз.",
  "connectors.mcp.add.hint": "Лише якщо сервер його вимагає.",
  "connectors.mcp.add.invalid_url": "Введи повну адресу, починаючи з https:// або http://.",
  "connectors.mcp.add.key": "Ключ сервера",
  "connectors.mcp.add.key_refused": "Сервер не приймає цей ключ.",
  "connectors.mcp.add.limit":
    "Найбільша кількість серверів інструментів — {count}. Вилучи один, щоб додати інший.",
  "connectors.mcp.add.needs_key": "Цьому серверу потрібен ключ.",
  "connectors.mcp.add.not_configured": "Зараз не можна додати сервер інструментів.",
  "connectors.mcp.add.on_this_mac":
    "Ця адреса — на твоєму власному комп’ютері, а Vesk звідси не має до нього доступу.",
  "connectors.mcp.add.sign_in": "{host} просить тебе ввійти.",
  "connectors.mcp.add.submit": "Додати",
  "connectors.mcp.add.title": "Додати сервер інструментів",
  "connectors.mcp.add.unreachable": "Сервер не відповідає. Перевір його адресу й те, чи він працює.",
  "connectors.mcp.add.url": "Адреса",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Для цієї адреси є готове підключення. Скористайся ним.",
  "connectors.mcp.added.description":
    "{app} працює на цьому Mac за адресою {host}. Vesk використовує його інструменти, коли вони допомагають.",
  "connectors.mcp.added.unreachable": "{app} не відповідає. Перевір, чи застосунок працює.",
  "connectors.mcp.connection.ready": "Готово до роботи",
  "connectors.mcp.description": "Vesk використовує інструменти цього застосунку, коли вони допомагають.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk не зможе використовувати {app}, доки ти не підключиш цей застосунок знову.",
  "connectors.mcp.dialog.disconnect_title": "Відключити {app}?",
  "connectors.mcp.dialog.remove_message":
    "Vesk не зможе використовувати {app}, доки ти не додаси цей застосунок знову.",
  "connectors.mcp.dialog.remove_title": "Вилучити {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk не може ввійти в {app}. Якщо там приймають ключ, додай застосунок знову з ключем.",
  "connectors.mcp.sign_in_code_hint": "{app} запитає цей код у браузері.",
  "connectors.mcp.status.not_running": "{app} не працює.",
  "connectors.mcp.status.open_to_connect": "Відкрий {app}, щоб підключити.",
  "connectors.mcp.t3.access_hint":
    "Це дозволить Vesk читати й починати твої розмови в T3 Code та відповідати в них.",
  "connectors.mcp.t3.description": "Vesk стежить за твоїми агентами для коду в T3 Code і дає їм завдання.",
  "connectors.mcp.t3.tagline": "Твої агенти для коду",
};
