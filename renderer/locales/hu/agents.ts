/*
 * Carries the Hungarian text for linking coding agents to the user's account, from setup commands
 * through the consent request to the list of linked agents and revoking them. Setup has two
 * routes: a preset that adds the connection in one step, and a command or address the user copies
 * by hand. Consent texts then state the scope being granted, and the list repeats that scope
 * beside each agent.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Status lines put {name} before a colon, as in "{name}: csatlakoztatva", so no Hungarian suffix
 * has to agree with an unknown name. Where an article is needed, "a(z)" covers names starting with
 * a vowel or a consonant. The every_chat and read_only list lines are prefixes around a {detail}
 * supplied by the caller: a detail of "X" gives "Csak olvasás · X". The consent write text limits
 * the agent to its own chat, whereas every_chat grants all of them, so mixing them up would
 * misstate what the user approves. The /mcp inside the sign-in instructions is typed literally and
 * must not be translated.
 */
export const agents: TranslationOf<typeof english, "hu"> = {
  "settings.agents.connect.sign_in":
    "Add hozzá ezt a címet az ügynöködhöz MCP-szerverként. Az ügynök ezután kéri, hogy jelentkezz be.",
  "settings.agents.connect.title": "Ügynök csatlakoztatása",
  "settings.agents.consent.answered": "Erre a kérésre már érkezett válasz",
  "settings.agents.consent.approve": "Csatlakoztatás",
  "settings.agents.consent.approved": "{name}: csatlakoztatva",
  "settings.agents.consent.denied": "{name}: nincs csatlakoztatva",
  "settings.agents.consent.deny": "Ne csatlakozzon",
  "settings.agents.consent.every_chat": "Olvasás és írás minden csevegésben",
  "settings.agents.consent.expired.description": "Kezdd újra az ügynöknél.",
  "settings.agents.consent.expired.title": "Ez a kérés lejárt",
  "settings.agents.consent.failed": "Nem sikerült válaszolni az ügynök kérésére. Próbáld újra.",
  "settings.agents.consent.returns": "A böngésződ ezután visszatér ide: {host}.",
  "settings.agents.consent.title": "A(z) {name} csatlakozni szeretne",
  "settings.agents.consent.write": "Olvasás és írás a saját csevegésében",
  "settings.agents.intro":
    "A csatlakoztatott kódoló ügynök munka közben kérdezheti a Vesket, neked pedig itt írhat.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Minden csevegés · {detail}",
  "settings.agents.list.read_only": "Csak olvasás · {detail}",
  "settings.agents.list.unavailable": "Nem sikerült betölteni az ügynökeidet.",
  "settings.agents.list.unused": "Csatlakoztatva: {connected}, még nem volt használatban",
  "settings.agents.list.used": "Utoljára használva: {used}",
  "settings.agents.other": "Másik ügynök csatlakoztatása",
  "settings.agents.preset.added.claude":
    "A Vesk bekerült a Claude Code-ba. A bejelentkezéshez folytasd a böngésződben.",
  "settings.agents.preset.added.codex":
    "A Vesk bekerült a Codexbe. Amikor legközelebb használod, kéri, hogy jelentkezz be.",
  "settings.agents.preset.failed": "Nem sikerült hozzáadni a Vesket itt: {name}. Ezt magad is megteheted.",
  "settings.agents.preset.missing": "Ezen a számítógépen nem található: {name}.",
  "settings.agents.preset.tagline": "Egy lépésben csatlakozik",
  "settings.agents.privacy":
    "Azokat a csevegéseket látja, amelyeket itt engedélyezel. A beállításokban visszavonhatod.",
  "settings.agents.read_only": "Csak olvasás",
  "settings.agents.revoke.action": "Visszavonás",
  "settings.agents.revoke.failed": "Nem sikerült visszavonni az ügynök hozzáférését. Próbáld újra.",
  "settings.agents.revoke.message": "Nem éri el a csevegéseidet, amíg újra nem csatlakoztatod.",
  "settings.agents.revoke.named": "{name} hozzáférésének visszavonása",
  "settings.agents.revoke.title": "Visszavonod a(z) {name} hozzáférését?",
  "settings.agents.setup.claude_code": "Parancs a Claude Code-hoz",
  "settings.agents.setup.codex": "Parancs a Codexhez",
  "settings.agents.setup.copy_claude_code": "A Claude Code parancsának másolása",
  "settings.agents.setup.copy_codex": "A Codex parancsának másolása",
  "settings.agents.setup.copy_url": "Cím másolása",
  "settings.agents.setup.sign_in.claude":
    "Futtasd ezt a parancsot egy terminálban. Aztán írd be a Claude Code-ba, hogy /mcp, és jelentkezz be a Veskbe.",
  "settings.agents.setup.sign_in.codex":
    "Futtasd ezt a parancsot egy terminálban. A Codex ezután megnyitja a böngésződet a bejelentkezéshez.",
  "settings.agents.setup.title": "{name} beállítása",
  "settings.agents.setup.url": "Cím",
  "settings.agents.title": "Kódoló ügynökök",
};
