/*
 * Supplies the Polish texts for linking outside coding agents to the app: the consent request, the
 * list of linked agents, one-step and manual setup, and withdrawing access. The texts follow that
 * path, from connecting through approval or refusal to revocation, with separate messages for a
 * failure at several of the steps. The module is plain data typed against the English catalogue,
 * and braces mark the places where the caller's values go.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Keep placeholder names such as {host} and {connected} unchanged, since they are part of the
 * contract with the code that fills them. The colon in "Połączono: {name}" and the noun in
 * "agentowi {name}" let an inserted name stay in its base form, where Polish would otherwise need
 * a case ending. The sign-in texts are not interchangeable: under `setup`, the `claude` one asks
 * for a further /mcp step after the command, while the `codex` one says the browser opens by
 * itself. The entries with a middle dot only join parts, so {detail} and {dates} must arrive as
 * readable Polish text.
 */
export const agents: TranslationOf<typeof english, "pl"> = {
  "settings.agents.connect.sign_in":
    "Dodaj ten adres w swoim agencie jako serwer MCP. Agent poprosi Cię wtedy o zalogowanie się.",
  "settings.agents.connect.title": "Połącz agenta",
  "settings.agents.consent.answered": "Na tę prośbę już udzielono odpowiedzi",
  "settings.agents.consent.approve": "Połącz",
  "settings.agents.consent.approved": "Połączono: {name}",
  "settings.agents.consent.denied": "Nie połączono: {name}",
  "settings.agents.consent.deny": "Nie łącz",
  "settings.agents.consent.every_chat": "Odczyt i pisanie w każdym czacie",
  "settings.agents.consent.expired.description": "Zacznij od nowa w agencie.",
  "settings.agents.consent.expired.title": "Ta prośba wygasła",
  "settings.agents.consent.failed": "Nie udało się odpowiedzieć na prośbę agenta. Spróbuj ponownie.",
  "settings.agents.consent.returns": "Potem przeglądarka wróci na {host}.",
  "settings.agents.consent.title": "{name} chce się połączyć",
  "settings.agents.consent.write": "Odczyt i pisanie we własnym czacie",
  "settings.agents.intro":
    "Połączony agent programistyczny może w trakcie pracy pytać Vesk i pisać tu do Ciebie.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Każdy czat · {detail}",
  "settings.agents.list.read_only": "Tylko odczyt · {detail}",
  "settings.agents.list.unavailable": "Nie udało się wczytać Twoich agentów.",
  "settings.agents.list.unused": "Połączono: {connected}, jeszcze nieużywany",
  "settings.agents.list.used": "Ostatnio używany: {used}",
  "settings.agents.other": "Połącz innego agenta",
  "settings.agents.preset.added.claude":
    "Dodano Vesk do Claude Code. Przejdź do przeglądarki, aby się zalogować.",
  "settings.agents.preset.added.codex":
    "Dodano Vesk do Codex. Przy następnym użyciu Codex poprosi Cię o zalogowanie się.",
  "settings.agents.preset.failed": "Nie udało się dodać Vesk do {name}. Możesz to zrobić samodzielnie.",
  "settings.agents.preset.missing": "Na tym komputerze nie znaleziono {name}.",
  "settings.agents.preset.tagline": "Łączy się w jednym kroku",
  "settings.agents.privacy": "Widzi czaty, na które tu pozwolisz. Dostęp możesz cofnąć w ustawieniach.",
  "settings.agents.read_only": "Tylko odczyt",
  "settings.agents.revoke.action": "Cofnij dostęp",
  "settings.agents.revoke.failed": "Nie udało się cofnąć dostępu agenta. Spróbuj ponownie.",
  "settings.agents.revoke.message":
    "Nie będzie mieć dostępu do Twoich czatów, dopóki nie połączysz go ponownie.",
  "settings.agents.revoke.named": "Cofnij dostęp: {name}",
  "settings.agents.revoke.title": "Cofnąć dostęp agentowi {name}?",
  "settings.agents.setup.claude_code": "Polecenie dla Claude Code",
  "settings.agents.setup.codex": "Polecenie dla Codex",
  "settings.agents.setup.copy_claude_code": "Kopiuj polecenie dla Claude Code",
  "settings.agents.setup.copy_codex": "Kopiuj polecenie dla Codex",
  "settings.agents.setup.copy_url": "Kopiuj adres",
  "settings.agents.setup.sign_in.claude":
    "Uruchom to polecenie w terminalu. Potem wpisz /mcp w Claude Code i zaloguj się do Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Uruchom to polecenie w terminalu. Codex otworzy wtedy przeglądarkę, żeby Cię zalogować.",
  "settings.agents.setup.title": "Skonfiguruj {name}",
  "settings.agents.setup.url": "Adres",
  "settings.agents.title": "Agenci programistyczni",
};
