/*
 * Provides the Dutch text for linking a coding agent to the app, from the setup instructions
 * through the consent request to the list of linked agents and the withdrawal of access. The
 * stages use separate keys even where the subject is the same, since a request can be approved,
 * denied, already answered, expired or fail to be answered, and each outcome has its own sentence.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The two consent scopes must stay distinct: every_chat grants reading and writing in all chats,
 * write only in the agent's own chat. Several list texts are frames around other text: with
 * "Laatst gebruikt: gisteren" as {detail}, read_only gives "Alleen lezen · Laatst gebruikt:
 * gisteren". The sign-in instructions are separate per agent because the steps differ: one needs
 * /mcp typed after the terminal command, the other opens the browser itself. /mcp is typed
 * literally, so leave it untranslated.
 */
export const agents: TranslationOf<typeof english, "nl"> = {
  "settings.agents.connect.sign_in":
    "Voeg dit adres aan je agent toe als MCP-server. De agent vraagt je daarna om in te loggen.",
  "settings.agents.connect.title": "Agent koppelen",
  "settings.agents.consent.answered": "Dit verzoek is al beantwoord",
  "settings.agents.consent.approve": "Koppelen",
  "settings.agents.consent.approved": "{name} is gekoppeld",
  "settings.agents.consent.denied": "{name} is niet gekoppeld",
  "settings.agents.consent.deny": "Niet koppelen",
  "settings.agents.consent.every_chat": "Lezen en schrijven in elke chat",
  "settings.agents.consent.expired.description": "Begin opnieuw vanuit de agent.",
  "settings.agents.consent.expired.title": "Dit verzoek is verlopen",
  "settings.agents.consent.failed":
    "Het verzoek van de agent kon niet worden beantwoord. Probeer het opnieuw.",
  "settings.agents.consent.returns": "Je browser gaat daarna terug naar {host}.",
  "settings.agents.consent.title": "{name} wil een koppeling maken",
  "settings.agents.consent.write": "Lezen en schrijven in de eigen chat",
  "settings.agents.intro":
    "Een programmeeragent die je koppelt, kan Vesk tijdens het werk vragen stellen en je hier schrijven.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Elke chat · {detail}",
  "settings.agents.list.read_only": "Alleen lezen · {detail}",
  "settings.agents.list.unavailable": "Je agents konden niet worden geladen.",
  "settings.agents.list.unused": "Gekoppeld: {connected}, nog niet gebruikt",
  "settings.agents.list.used": "Laatst gebruikt: {used}",
  "settings.agents.other": "Andere agent koppelen",
  "settings.agents.preset.added.claude":
    "Vesk is toegevoegd aan Claude Code. Ga verder in je browser om in te loggen.",
  "settings.agents.preset.added.codex":
    "Vesk is toegevoegd aan Codex. Codex vraagt je om in te loggen als je het weer gebruikt.",
  "settings.agents.preset.failed": "Vesk kon niet aan {name} worden toegevoegd. Je kunt het zelf doen.",
  "settings.agents.preset.missing": "{name} is niet gevonden op deze computer.",
  "settings.agents.preset.tagline": "Koppelt in één stap",
  "settings.agents.privacy":
    "De agent ziet de chats die je hier toestaat. Je kunt dit intrekken in de instellingen.",
  "settings.agents.read_only": "Alleen lezen",
  "settings.agents.revoke.action": "Intrekken",
  "settings.agents.revoke.failed":
    "De toegang van de agent kon niet worden ingetrokken. Probeer het opnieuw.",
  "settings.agents.revoke.message": "De agent kan niet bij je chats totdat je de koppeling opnieuw maakt.",
  "settings.agents.revoke.named": "Toegang van {name} intrekken",
  "settings.agents.revoke.title": "Toegang van {name} intrekken?",
  "settings.agents.setup.claude_code": "Opdracht voor Claude Code",
  "settings.agents.setup.codex": "Opdracht voor Codex",
  "settings.agents.setup.copy_claude_code": "Opdracht voor Claude Code kopiëren",
  "settings.agents.setup.copy_codex": "Opdracht voor Codex kopiëren",
  "settings.agents.setup.copy_url": "Adres kopiëren",
  "settings.agents.setup.sign_in.claude":
    "Voer deze opdracht uit in een terminal. Typ daarna /mcp in Claude Code en log in bij Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Voer deze opdracht uit in een terminal. Codex opent daarna je browser om in te loggen.",
  "settings.agents.setup.title": "{name} instellen",
  "settings.agents.setup.url": "Adres",
  "settings.agents.title": "Programmeeragents",
};
