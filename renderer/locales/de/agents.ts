/*
 * Supplies the German wording for connecting coding agents to Vesk, from setup instructions
 * through the consent question to the list of connected agents and the withdrawal of access. The
 * texts follow that sequence: a command or address is copied, the agent asks for sign-in, the user
 * approves or declines, and the connection can later be revoked. Consent has separate texts for
 * approved, denied, already answered, expired and failed requests, so each outcome tells the user
 * something different about what to do next. The object holds no logic and reaches the merged
 * table through de.ts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Several list texts are frames for other texts. If used is filled with "gestern" it reads
 * "Zuletzt verwendet: gestern"; putting that into the dates slot of client gives "Codex · Zuletzt
 * verwendet: gestern", and the detail slot of read_only can carry such a line behind "Nur lesen ·
 * ". The colon form keeps the grammar correct whatever shape the inserted date has. In the sign-in
 * instructions, /mcp is typed literally by the user and must not be translated. The privacy text
 * and the revoke texts use the same verb, "widerrufen", so the promise and the button can be
 * recognised as one action.
 */
export const agents: TranslationOf<typeof english, "de"> = {
  "settings.agents.connect.sign_in":
    "Füge diese Adresse in deinem Agenten als MCP-Server hinzu. Der Agent bittet dich dann, dich anzumelden.",
  "settings.agents.connect.title": "Agenten verbinden",
  "settings.agents.consent.answered": "Diese Anfrage wurde schon beantwortet",
  "settings.agents.consent.approve": "Verbinden",
  "settings.agents.consent.approved": "{name} ist verbunden",
  "settings.agents.consent.denied": "{name} wurde nicht verbunden",
  "settings.agents.consent.deny": "Nicht verbinden",
  "settings.agents.consent.every_chat": "In jedem Chat lesen und schreiben",
  "settings.agents.consent.expired.description": "Beginne noch einmal beim Agenten.",
  "settings.agents.consent.expired.title": "Diese Anfrage ist abgelaufen",
  "settings.agents.consent.failed":
    "Die Anfrage des Agenten konnte nicht beantwortet werden. Versuch es noch einmal.",
  "settings.agents.consent.returns": "Dein Browser kehrt dann zu {host} zurück.",
  "settings.agents.consent.title": "{name} möchte sich verbinden",
  "settings.agents.consent.write": "Im Chat des Agenten lesen und schreiben",
  "settings.agents.intro":
    "Ein Coding-Agent, den du verbindest, kann Vesk bei der Arbeit fragen und dir hier schreiben.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Alle Chats · {detail}",
  "settings.agents.list.read_only": "Nur lesen · {detail}",
  "settings.agents.list.unavailable": "Deine Agenten konnten nicht geladen werden.",
  "settings.agents.list.unused": "Verbunden: {connected}, noch nicht verwendet",
  "settings.agents.list.used": "Zuletzt verwendet: {used}",
  "settings.agents.other": "Anderen Agenten verbinden",
  "settings.agents.preset.added.claude":
    "Vesk wurde zu Claude Code hinzugefügt. Melde dich jetzt im Browser an.",
  "settings.agents.preset.added.codex":
    "Vesk wurde zu Codex hinzugefügt. Wenn du Codex das nächste Mal verwendest, bittet es dich, dich anzumelden.",
  "settings.agents.preset.failed": "Vesk konnte nicht zu {name} hinzugefügt werden. Du kannst es selbst tun.",
  "settings.agents.preset.missing": "{name} wurde auf diesem Computer nicht gefunden.",
  "settings.agents.preset.tagline": "Verbindet sich in einem Schritt",
  "settings.agents.privacy":
    "Der Agent sieht die Chats, die du hier erlaubst. Du kannst das in den Einstellungen widerrufen.",
  "settings.agents.read_only": "Nur lesen",
  "settings.agents.revoke.action": "Widerrufen",
  "settings.agents.revoke.failed":
    "Der Zugriff des Agenten konnte nicht widerrufen werden. Versuch es noch einmal.",
  "settings.agents.revoke.message":
    "Deine Chats sind für den Agenten unerreichbar, bis du ihn wieder verbindest.",
  "settings.agents.revoke.named": "Zugriff von {name} widerrufen",
  "settings.agents.revoke.title": "Zugriff von {name} widerrufen?",
  "settings.agents.setup.claude_code": "Befehl für Claude Code",
  "settings.agents.setup.codex": "Befehl für Codex",
  "settings.agents.setup.copy_claude_code": "Befehl für Claude Code kopieren",
  "settings.agents.setup.copy_codex": "Befehl für Codex kopieren",
  "settings.agents.setup.copy_url": "Adresse kopieren",
  "settings.agents.setup.sign_in.claude":
    "Führe diesen Befehl in einem Terminal aus. Gib dann /mcp in Claude Code ein und melde dich bei Vesk an.",
  "settings.agents.setup.sign_in.codex":
    "Führe diesen Befehl in einem Terminal aus. Codex öffnet dann deinen Browser, damit du dich anmelden kannst.",
  "settings.agents.setup.title": "{name} einrichten",
  "settings.agents.setup.url": "Adresse",
  "settings.agents.title": "Coding-Agenten",
};
