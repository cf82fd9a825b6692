/*
 * Supplies the Danish texts for connecting coding agents to Vesk: setup by preset or by hand, the
 * consent request an agent raises, the list of connected agents and the withdrawal of access. The
 * wording follows that order, since consent names what the agent will be able to read and write,
 * and the revoke texts say what stops working afterwards. Names, hosts and dates come in through
 * placeholders, so one text serves different agents.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Some list texts wrap another piece of text: "list.every_chat" with a detail of "Sidst brugt i
 * går" gives "Alle chats · Sidst brugt i går". The used and unused texts take different
 * placeholders, {used} and {connected}, because an agent that has not been used has only its
 * connection date to show. Sign-in instructions differ between the two presets, as one continues
 * in the browser at once and the other asks at its next use, so their texts are not
 * interchangeable. The "/mcp" in the setup text is a command to be typed and must stay
 * untranslated.
 */
export const agents: TranslationOf<typeof english, "da"> = {
  "settings.agents.connect.sign_in":
    "Føj denne adresse til din agent som MCP-server. Derefter beder agenten dig om at logge ind.",
  "settings.agents.connect.title": "Forbind en agent",
  "settings.agents.consent.answered": "Denne anmodning er allerede besvaret",
  "settings.agents.consent.approve": "Forbind",
  "settings.agents.consent.approved": "{name} er forbundet",
  "settings.agents.consent.denied": "{name} blev ikke forbundet",
  "settings.agents.consent.deny": "Forbind ikke",
  "settings.agents.consent.every_chat": "Læse og skrive i alle chats",
  "settings.agents.consent.expired.description": "Start igen fra agenten.",
  "settings.agents.consent.expired.title": "Denne anmodning er udløbet",
  "settings.agents.consent.failed": "Agentens anmodning kunne ikke besvares. Prøv igen.",
  "settings.agents.consent.returns": "Derefter vender din browser tilbage til {host}.",
  "settings.agents.consent.title": "{name} vil gerne forbindes",
  "settings.agents.consent.write": "Læse og skrive i sin egen chat",
  "settings.agents.intro":
    "En kodeagent, som du forbinder, kan spørge Vesk, mens den arbejder, og skrive til dig her.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Alle chats · {detail}",
  "settings.agents.list.read_only": "Kun læsning · {detail}",
  "settings.agents.list.unavailable": "Dine agenter kunne ikke indlæses.",
  "settings.agents.list.unused": "Forbundet {connected}, ikke brugt endnu",
  "settings.agents.list.used": "Sidst brugt {used}",
  "settings.agents.other": "Forbind en anden agent",
  "settings.agents.preset.added.claude":
    "Vesk er føjet til Claude Code. Fortsæt i din browser for at logge ind.",
  "settings.agents.preset.added.codex":
    "Vesk er føjet til Codex, som beder dig om at logge ind, næste gang du bruger det.",
  "settings.agents.preset.failed": "Vesk kunne ikke føjes til {name}. Du kan gøre det selv.",
  "settings.agents.preset.missing": "{name} blev ikke fundet på denne computer.",
  "settings.agents.preset.tagline": "Forbindes i ét trin",
  "settings.agents.privacy":
    "Agenten ser de chats, du tillader her. Du kan tilbagekalde det i indstillingerne.",
  "settings.agents.read_only": "Kun læsning",
  "settings.agents.revoke.action": "Tilbagekald",
  "settings.agents.revoke.failed": "Agentens adgang kunne ikke tilbagekaldes. Prøv igen.",
  "settings.agents.revoke.message": "Agenten kan ikke nå dine chats, før du forbinder den igen.",
  "settings.agents.revoke.named": "Tilbagekald adgang for {name}",
  "settings.agents.revoke.title": "Vil du tilbagekalde adgangen for {name}?",
  "settings.agents.setup.claude_code": "Kommando til Claude Code",
  "settings.agents.setup.codex": "Kommando til Codex",
  "settings.agents.setup.copy_claude_code": "Kopier kommandoen til Claude Code",
  "settings.agents.setup.copy_codex": "Kopier kommandoen til Codex",
  "settings.agents.setup.copy_url": "Kopier adressen",
  "settings.agents.setup.sign_in.claude":
    "Kør denne kommando i en terminal. Skriv derefter /mcp i Claude Code, og log ind på Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Kør denne kommando i en terminal. Derefter åbner Codex din browser, så du kan logge ind.",
  "settings.agents.setup.title": "Sæt {name} op",
  "settings.agents.setup.url": "Adresse",
  "settings.agents.title": "Kodeagenter",
};
