/*
 * Covers, in Russian, linking coding agents to Vesk: setup commands, the consent request, the list
 * of connected agents and revoking their access. The consent texts follow a request through its
 * outcomes, which are approved, denied, already answered, expired or failed. Instructions for
 * Claude Code and Codex are kept under separate keys because the sign-in steps differ, so a change
 * to one should not be copied to the other unchecked.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The noun "агент" before {name} carries the case and gender, so an agent name can be inserted
 * undeclined: Codex gives "Агент Codex подключён" and "Отозвать доступ агента Codex?". Dropping
 * the noun would leave the endings depending on the name. List entries are templates around a dot,
 * so read_only with a detail of "Codex" becomes "Только чтение · Codex". In the Claude sign-in
 * text, /mcp is a command the user types and must stay exactly as written. That flow needs this
 * extra step after the terminal command, while the Codex text says the browser opens by itself.
 */
export const agents: TranslationOf<typeof english, "ru"> = {
  "settings.agents.connect.sign_in":
    "Добавь этот адрес в своего агента как сервер MCP. Затем агент попросит тебя войти.",
  "settings.agents.connect.title": "Подключить агента",
  "settings.agents.consent.answered": "На этот запрос уже ответили",
  "settings.agents.consent.approve": "Подключить",
  "settings.agents.consent.approved": "Агент {name} подключён",
  "settings.agents.consent.denied": "Агент {name} не подключён",
  "settings.agents.consent.deny": "Не подключать",
  "settings.agents.consent.every_chat": "Читать и писать во всех чатах",
  "settings.agents.consent.expired.description": "Начни заново из агента.",
  "settings.agents.consent.expired.title": "Срок действия запроса истёк",
  "settings.agents.consent.failed": "Не удалось ответить на запрос агента. Попробуй ещё раз.",
  "settings.agents.consent.returns": "После этого браузер вернётся на {host}.",
  "settings.agents.consent.title": "Агент {name} просит о подключении",
  "settings.agents.consent.write": "Читать и писать в собственном чате",
  "settings.agents.intro":
    "Подключённый агент для кода может спрашивать Vesk во время работы и писать тебе сюда.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Все чаты · {detail}",
  "settings.agents.list.read_only": "Только чтение · {detail}",
  "settings.agents.list.unavailable": "Не удалось загрузить агентов.",
  "settings.agents.list.unused": "Подключён {connected}, ещё не использовался",
  "settings.agents.list.used": "Последнее использование: {used}",
  "settings.agents.other": "Подключить другого агента",
  "settings.agents.preset.added.claude": "Vesk добавлен в Claude Code. Чтобы войти, продолжи в браузере.",
  "settings.agents.preset.added.codex":
    "Vesk добавлен в Codex. При следующем запуске Codex попросит тебя войти.",
  "settings.agents.preset.failed": "Не удалось добавить Vesk в {name}. Это можно сделать вручную.",
  "settings.agents.preset.missing": "Агент {name} не найден на этом компьютере.",
  "settings.agents.preset.tagline": "Подключается в один шаг",
  "settings.agents.privacy":
    "Агент видит чаты, которые ты здесь разрешишь. Доступ можно отозвать в настройках.",
  "settings.agents.read_only": "Только чтение",
  "settings.agents.revoke.action": "Отозвать",
  "settings.agents.revoke.failed": "Не удалось отозвать доступ агента. Попробуй ещё раз.",
  "settings.agents.revoke.message": "Агент не сможет открыть твои чаты, пока ты не подключишь его снова.",
  "settings.agents.revoke.named": "Отозвать доступ агента {name}",
  "settings.agents.revoke.title": "Отозвать доступ агента {name}?",
  "settings.agents.setup.claude_code": "Команда для Claude Code",
  "settings.agents.setup.codex": "Команда для Codex",
  "settings.agents.setup.copy_claude_code": "Копировать команду для Claude Code",
  "settings.agents.setup.copy_codex": "Копировать команду для Codex",
  "settings.agents.setup.copy_url": "Копировать адрес",
  "settings.agents.setup.sign_in.claude":
    "Выполни эту команду в терминале. Затем введи /mcp в Claude Code и войди в Vesk.",
  "settings.agents.setup.sign_in.codex": "Выполни эту команду в терминале. Codex откроет браузер для входа.",
  "settings.agents.setup.title": "Настроить {name}",
  "settings.agents.setup.url": "Адрес",
  "settings.agents.title": "Агенты для кода",
};
