/*
 * Gives the Bokmål wording for linking coding agents to the app: setup instructions, the consent
 * request, the list of linked agents and the withdrawal of access. The texts follow an agent
 * through those stages, with separate outcomes for approved, denied, expired, already answered and
 * failed requests. All of it is constant data checked against the English group's type, and it
 * reaches the Bokmål catalogue through the spread in the parent module.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The "/mcp" in the sign-in instructions is something the user types, so it must stay exactly as
 * written. List entries contain their own separator: "{client} · {dates}" joins two values, and
 * "Bare lesing · {detail}" puts a fixed label before one, so a caller should pass the bare value
 * without a dot. The withdrawal button uses the imperative "Trekk tilbake", whereas the dialog
 * title asks "Trekke tilbake ...?" in the infinitive; they are different forms on purpose of
 * grammar and cannot share one string. Agent names arrive through {name}, apart from sentences
 * written for one particular agent.
 */
export const agents: TranslationOf<typeof english, "nb"> = {
  "settings.agents.connect.sign_in":
    "Legg til denne adressen som MCP-server i agenten din. Agenten ber deg så om å logge inn.",
  "settings.agents.connect.title": "Koble til en agent",
  "settings.agents.consent.answered": "Denne forespørselen er allerede besvart",
  "settings.agents.consent.approve": "Koble til",
  "settings.agents.consent.approved": "{name} er tilkoblet",
  "settings.agents.consent.denied": "{name} ble ikke koblet til",
  "settings.agents.consent.deny": "Ikke koble til",
  "settings.agents.consent.every_chat": "Lese og skrive i alle chatter",
  "settings.agents.consent.expired.description": "Start på nytt fra agenten.",
  "settings.agents.consent.expired.title": "Denne forespørselen er utløpt",
  "settings.agents.consent.failed": "Kunne ikke svare på forespørselen fra agenten. Prøv igjen.",
  "settings.agents.consent.returns": "Nettleseren går så tilbake til {host}.",
  "settings.agents.consent.title": "{name} vil koble seg til",
  "settings.agents.consent.write": "Lese og skrive i sin egen chat",
  "settings.agents.intro":
    "En kodeagent som du kobler til, kan spørre Vesk mens den jobber, og skrive til deg her.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Alle chatter · {detail}",
  "settings.agents.list.read_only": "Bare lesing · {detail}",
  "settings.agents.list.unavailable": "Kunne ikke laste inn agentene dine.",
  "settings.agents.list.unused": "Tilkoblet {connected}, ikke brukt ennå",
  "settings.agents.list.used": "Sist brukt {used}",
  "settings.agents.other": "Koble til en annen agent",
  "settings.agents.preset.added.claude":
    "Vesk er lagt til i Claude Code. Fortsett i nettleseren for å logge inn.",
  "settings.agents.preset.added.codex":
    "Vesk er lagt til i Codex, som ber deg om å logge inn neste gang du bruker det.",
  "settings.agents.preset.failed": "Kunne ikke legge til Vesk i {name}. Du kan gjøre det selv.",
  "settings.agents.preset.missing": "Fant ikke {name} på denne datamaskinen.",
  "settings.agents.preset.tagline": "Kobles til i ett trinn",
  "settings.agents.privacy":
    "Den ser chattene som du tillater her. Du kan trekke tilbake tilgangen i innstillingene.",
  "settings.agents.read_only": "Bare lesing",
  "settings.agents.revoke.action": "Trekk tilbake",
  "settings.agents.revoke.failed": "Kunne ikke trekke tilbake tilgangen til agenten. Prøv igjen.",
  "settings.agents.revoke.message": "Den når ikke chattene dine før du kobler den til igjen.",
  "settings.agents.revoke.named": "Trekk tilbake tilgangen for {name}",
  "settings.agents.revoke.title": "Trekke tilbake tilgangen for {name}?",
  "settings.agents.setup.claude_code": "Kommando for Claude Code",
  "settings.agents.setup.codex": "Kommando for Codex",
  "settings.agents.setup.copy_claude_code": "Kopier kommandoen for Claude Code",
  "settings.agents.setup.copy_codex": "Kopier kommandoen for Codex",
  "settings.agents.setup.copy_url": "Kopier adressen",
  "settings.agents.setup.sign_in.claude":
    "Kjør denne kommandoen i en terminal. Skriv så /mcp i Claude Code, og logg inn på Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Kjør denne kommandoen i en terminal. Codex åpner så nettleseren, så du kan logge inn.",
  "settings.agents.setup.title": "Sett opp {name}",
  "settings.agents.setup.url": "Adresse",
  "settings.agents.title": "Kodeagenter",
};
