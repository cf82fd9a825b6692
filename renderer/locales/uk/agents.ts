/*
 * Holds the Ukrainian text for linking coding agents: setup commands, the consent prompt, the list
 * of linked agents and the revoking of access. The messages follow one course, from adding the
 * server address or running a command, through sign-in and an approve or deny answer, to later use
 * and withdrawal. Consent texts cover the late cases too, where a request has expired or already
 * has an answer. The privacy line tells the user that access can be withdrawn in settings, which
 * the revoke entries then serve.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Inserted names are never inflected, so the sentences are built around them. "{name} підключено"
 * uses an impersonal form that agrees with no gender, and "доступ агента {name}" lets the noun
 * carry the case. Keep both patterns when rewording. The two sign-in texts differ because the
 * steps do: one has the user type /mcp after running the command, the other says the browser opens
 * by itself. The literal /mcp is typed as shown and must not be translated. List lines nest a
 * ready-made part, so a {detail} of "X" gives "Лише читання · X".
 */
export const agents: TranslationOf<typeof english, "uk"> = {
  "settings.agents.connect.sign_in":
    "Додай цю адресу до свого агента як сервер MCP. Потім агент попросить тебе ввійти.",
  "settings.agents.connect.title": "Підключити агента",
  "settings.agents.consent.answered": "На цей запит уже дано відповідь",
  "settings.agents.consent.approve": "Підключити",
  "settings.agents.consent.approved": "{name} підключено",
  "settings.agents.consent.denied": "{name} не підключено",
  "settings.agents.consent.deny": "Не підключати",
  "settings.agents.consent.every_chat": "Читати й писати в усіх чатах",
  "settings.agents.consent.expired.description": "Почни знову з агента.",
  "settings.agents.consent.expired.title": "Термін дії цього запиту минув",
  "settings.agents.consent.failed": "Не вдалося відповісти на запит агента. Спробуй ще раз.",
  "settings.agents.consent.returns": "Після цього браузер повернеться на {host}.",
  "settings.agents.consent.title": "{name} хоче підключитися",
  "settings.agents.consent.write": "Читати й писати у власному чаті",
  "settings.agents.intro":
    "Підключений агент для коду може під час роботи запитувати Vesk і писати тобі сюди.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Усі чати · {detail}",
  "settings.agents.list.read_only": "Лише читання · {detail}",
  "settings.agents.list.unavailable": "Не вдалося завантажити твоїх агентів.",
  "settings.agents.list.unused": "Підключено {connected}, ще не використано",
  "settings.agents.list.used": "Востаннє використано {used}",
  "settings.agents.other": "Підключити іншого агента",
  "settings.agents.preset.added.claude": "Vesk додано до Claude Code. Продовж у браузері, щоб увійти.",
  "settings.agents.preset.added.codex":
    "Vesk додано до Codex, який попросить тебе ввійти під час наступного використання.",
  "settings.agents.preset.failed": "Не вдалося додати Vesk до {name}. Це можна зробити вручну.",
  "settings.agents.preset.missing": "{name} не знайдено на цьому комп’ютері.",
  "settings.agents.preset.tagline": "Підключається за один крок",
  "settings.agents.privacy": "Він бачить чати, які ти тут дозволиш. Доступ можна відкликати в налаштуваннях.",
  "settings.agents.read_only": "Лише читання",
  "settings.agents.revoke.action": "Відкликати доступ",
  "settings.agents.revoke.failed": "Не вдалося відкликати доступ агента. Спробуй ще раз.",
  "settings.agents.revoke.message": "Він не матиме доступу до твоїх чатів, доки ти не підключиш його знову.",
  "settings.agents.revoke.named": "Відкликати доступ агента {name}",
  "settings.agents.revoke.title": "Відкликати доступ агента {name}?",
  "settings.agents.setup.claude_code": "Команда для Claude Code",
  "settings.agents.setup.codex": "Команда для Codex",
  "settings.agents.setup.copy_claude_code": "Копіювати команду для Claude Code",
  "settings.agents.setup.copy_codex": "Копіювати команду для Codex",
  "settings.agents.setup.copy_url": "Копіювати адресу",
  "settings.agents.setup.sign_in.claude":
    "Виконай цю команду в терміналі. Потім введи /mcp у Claude Code й увійди у Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Виконай цю команду в терміналі. Після цього Codex відкриє браузер для входу.",
  "settings.agents.setup.title": "Налаштувати {name}",
  "settings.agents.setup.url": "Адреса",
  "settings.agents.title": "Агенти для коду",
};
