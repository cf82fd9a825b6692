/*
 * Provides the Bulgarian text for connecting coding agents to Vesk over MCP and managing them
 * afterwards. The strings follow the connection's life: setup by preset or by hand, the consent
 * request, the list of connected agents, and removal of access. Consent has separate texts for
 * approved, denied, already answered, expired and failed requests, since each leaves the user in a
 * different position.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Claude Code and Codex have their own sign-in texts because the steps differ: the first needs
 * /mcp typed after the command has run, the second opens the browser itself. Keep /mcp and the
 * product names untranslated. The list strings wrap {detail} in a prefix, so "Само четене ·
 * {detail}" is a row, while settings.agents.read_only is the bare label. The preset.failed text
 * fixes the preposition "в" before {name}, which suits Codex; a name starting with a V or F sound
 * would need "във", as in "във Vesk". In unused, a {connected} of "3 май" gives "Свързан: 3 май,
 * още неизползван".
 */
export const agents: TranslationOf<typeof english, "bg"> = {
  "settings.agents.connect.sign_in":
    "Добавете този адрес в агента си като MCP сървър. После агентът ще поиска да влезете.",
  "settings.agents.connect.title": "Свързване на агент",
  "settings.agents.consent.answered": "Тази заявка вече има отговор",
  "settings.agents.consent.approve": "Свързване",
  "settings.agents.consent.approved": "{name} вече има връзка с Vesk",
  "settings.agents.consent.denied": "{name} няма връзка с Vesk",
  "settings.agents.consent.deny": "Без свързване",
  "settings.agents.consent.every_chat": "Четене и писане във всички чатове",
  "settings.agents.consent.expired.description": "Започнете отново от агента.",
  "settings.agents.consent.expired.title": "Тази заявка е изтекла",
  "settings.agents.consent.failed": "Отговорът на заявката на агента не можа да се изпрати. Опитайте отново.",
  "settings.agents.consent.returns": "После браузърът ви се връща към {host}.",
  "settings.agents.consent.title": "{name} иска да се свърже",
  "settings.agents.consent.write": "Четене и писане в собствения си чат",
  "settings.agents.intro":
    "Агентът за програмиране, който свържете, може да пита Vesk, докато работи, и да ви пише тук.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Всички чатове · {detail}",
  "settings.agents.list.read_only": "Само четене · {detail}",
  "settings.agents.list.unavailable": "Агентите ви не се заредиха.",
  "settings.agents.list.unused": "Свързан: {connected}, още неизползван",
  "settings.agents.list.used": "Последно използван: {used}",
  "settings.agents.other": "Свързване на друг агент",
  "settings.agents.preset.added.claude":
    "Vesk е добавен в Claude Code. Продължете в браузъра си, за да влезете.",
  "settings.agents.preset.added.codex":
    "Vesk е добавен в Codex, който ще поиска да влезете при следващото му използване.",
  "settings.agents.preset.failed": "Vesk не можа да се добави в {name}. Можете да го направите сами.",
  "settings.agents.preset.missing": "На този компютър няма {name}.",
  "settings.agents.preset.tagline": "Свързва се с една стъпка",
  "settings.agents.privacy":
    "Агентът вижда чатовете, които разрешите тук. Можете да отнемете достъпа в настройките.",
  "settings.agents.read_only": "Само четене",
  "settings.agents.revoke.action": "Отнемане на достъпа",
  "settings.agents.revoke.failed": "Достъпът на агента не можа да се отнеме. Опитайте отново.",
  "settings.agents.revoke.message": "Няма да има достъп до чатовете ви, докато не го свържете отново.",
  "settings.agents.revoke.named": "Отнемане на достъпа на {name}",
  "settings.agents.revoke.title": "Да се отнеме ли достъпът на {name}?",
  "settings.agents.setup.claude_code": "Команда за Claude Code",
  "settings.agents.setup.codex": "Команда за Codex",
  "settings.agents.setup.copy_claude_code": "Копиране на командата за Claude Code",
  "settings.agents.setup.copy_codex": "Копиране на командата за Codex",
  "settings.agents.setup.copy_url": "Копиране на адреса",
  "settings.agents.setup.sign_in.claude":
    "Изпълнете тази команда в терминал. После въведете /mcp в Claude Code и влезте във Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Изпълнете тази команда в терминал. После Codex ще отвори браузъра ви, за да влезете.",
  "settings.agents.setup.title": "Настройване на {name}",
  "settings.agents.setup.url": "Адрес",
  "settings.agents.title": "Агенти за програмиране",
};
