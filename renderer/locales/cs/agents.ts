/*
 * Words the Czech side of linking a coding agent to Vesk, from setup through consent to the list
 * of connected agents and the removal of access. Setup texts differ by agent because the sign-in
 * steps do. Consent texts cover the request itself, each answer, and a request that was already
 * answered, has expired or could not be answered. Keys follow the English set and are checked at
 * compile time, while the placeholders inside the strings are not.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The noun "agent" stands before `{name}` in many texts and carries the Czech case ending, as in
 * "agentovi {name}", so the inserted name can stay unchanged. Dropping the noun would leave the
 * name in the wrong case. In the `claude` setup text, `/mcp` is a command the user types and must
 * not be translated; the `codex` one has no such step, as the browser opens after the command. The
 * list lines are joined from parts: `{detail}` "X" in `read_only` gives "Jen čtení · X".
 */
export const agents: TranslationOf<typeof english, "cs"> = {
  "settings.agents.connect.sign_in":
    "Přidejte tuto adresu do svého agenta jako server MCP. Agent vás pak vyzve k přihlášení.",
  "settings.agents.connect.title": "Připojit agenta",
  "settings.agents.consent.answered": "Tato žádost už je vyřízená",
  "settings.agents.consent.approve": "Připojit",
  "settings.agents.consent.approved": "Agent {name} je připojený",
  "settings.agents.consent.denied": "Agent {name} není připojený",
  "settings.agents.consent.deny": "Nepřipojovat",
  "settings.agents.consent.every_chat": "Číst a psát ve všech chatech",
  "settings.agents.consent.expired.description": "Začněte znovu v agentovi.",
  "settings.agents.consent.expired.title": "Platnost této žádosti vypršela",
  "settings.agents.consent.failed": "Na žádost agenta se nepodařilo odpovědět. Zkuste to znovu.",
  "settings.agents.consent.returns": "Prohlížeč se pak vrátí na {host}.",
  "settings.agents.consent.title": "Agent {name} se chce připojit",
  "settings.agents.consent.write": "Číst a psát ve vlastním chatu",
  "settings.agents.intro":
    "Programovací agent, kterého připojíte, se může při práci ptát Vesku a psát vám sem.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Všechny chaty · {detail}",
  "settings.agents.list.read_only": "Jen čtení · {detail}",
  "settings.agents.list.unavailable": "Vaše agenty se nepodařilo načíst.",
  "settings.agents.list.unused": "Připojeno {connected}, zatím nepoužito",
  "settings.agents.list.used": "Naposledy použito {used}",
  "settings.agents.other": "Připojit dalšího agenta",
  "settings.agents.preset.added.claude":
    "Vesk je přidaný do Claude Code. Pokračujte přihlášením v prohlížeči.",
  "settings.agents.preset.added.codex":
    "Vesk je přidaný do Codexu, který vás při příštím použití vyzve k přihlášení.",
  "settings.agents.preset.failed": "Vesk se nepodařilo přidat do agenta {name}. Můžete to udělat ručně.",
  "settings.agents.preset.missing": "Agent {name} v tomto počítači není.",
  "settings.agents.preset.tagline": "Připojí se jedním krokem",
  "settings.agents.privacy": "Uvidí chaty, které tu povolíte. Přístup můžete odebrat v nastavení.",
  "settings.agents.read_only": "Jen čtení",
  "settings.agents.revoke.action": "Odebrat přístup",
  "settings.agents.revoke.failed": "Přístup agenta se nepodařilo odebrat. Zkuste to znovu.",
  "settings.agents.revoke.message": "Dokud ho znovu nepřipojíte, nedostane se k vašim chatům.",
  "settings.agents.revoke.named": "Odebrat přístup: {name}",
  "settings.agents.revoke.title": "Odebrat přístup agentovi {name}?",
  "settings.agents.setup.claude_code": "Příkaz pro Claude Code",
  "settings.agents.setup.codex": "Příkaz pro Codex",
  "settings.agents.setup.copy_claude_code": "Kopírovat příkaz pro Claude Code",
  "settings.agents.setup.copy_codex": "Kopírovat příkaz pro Codex",
  "settings.agents.setup.copy_url": "Kopírovat adresu",
  "settings.agents.setup.sign_in.claude":
    "Spusťte tento příkaz v terminálu. Pak v Claude Code zadejte /mcp a přihlaste se do Vesku.",
  "settings.agents.setup.sign_in.codex":
    "Spusťte tento příkaz v terminálu. Codex pak otevře prohlížeč, kde se přihlásíte.",
  "settings.agents.setup.title": "Nastavit agenta {name}",
  "settings.agents.setup.url": "Adresa",
  "settings.agents.title": "Programovací agenti",
};
