/*
 * Provides the Swedish text for connecting coding agents to Vesk, from setup through consent to
 * the list of agents and withdrawal of access. Setup comes as a one-step preset, a command to run
 * in a terminal, or an address to add by hand. The consent strings then ask for approval, describe
 * the access requested and report the answer, including requests that have expired or were already
 * answered. The list strings show scope and last use, and the revoke strings explain what the
 * agent loses.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The access wording must match what is granted: write covers the agent's own chat, every_chat
 * covers all chats, and read_only covers reading. List rows are built in layers, so a {detail} of
 * "Senast använd i dag" gives "Alla chattar · Senast använd i dag". The two setup texts are not
 * interchangeable: one needs /mcp typed inside Claude Code before signing in, the other says Codex
 * opens the browser. Keep /mcp exactly as it is, since the user types it.
 */
export const agents: TranslationOf<typeof english, "sv"> = {
  "settings.agents.connect.sign_in":
    "Lägg till den här adressen som MCP-server i din agent. Agenten ber dig sedan logga in.",
  "settings.agents.connect.title": "Anslut en agent",
  "settings.agents.consent.answered": "Förfrågan har redan besvarats",
  "settings.agents.consent.approve": "Anslut",
  "settings.agents.consent.approved": "{name} är ansluten",
  "settings.agents.consent.denied": "{name} anslöts inte",
  "settings.agents.consent.deny": "Anslut inte",
  "settings.agents.consent.every_chat": "Läsa och skriva i alla chattar",
  "settings.agents.consent.expired.description": "Börja om från agenten.",
  "settings.agents.consent.expired.title": "Förfrågan har gått ut",
  "settings.agents.consent.failed": "Det gick inte att besvara agentens förfrågan. Försök igen.",
  "settings.agents.consent.returns": "Webbläsaren går sedan tillbaka till {host}.",
  "settings.agents.consent.title": "{name} vill ansluta",
  "settings.agents.consent.write": "Läsa och skriva i sin egen chatt",
  "settings.agents.intro":
    "En kodagent som du ansluter kan fråga Vesk medan den arbetar och skriva till dig här.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Alla chattar · {detail}",
  "settings.agents.list.read_only": "Bara läsa · {detail}",
  "settings.agents.list.unavailable": "Det gick inte att hämta dina agenter.",
  "settings.agents.list.unused": "Ansluten {connected}, inte använd än",
  "settings.agents.list.used": "Senast använd {used}",
  "settings.agents.other": "Anslut en annan agent",
  "settings.agents.preset.added.claude":
    "Vesk har lagts till i Claude Code. Fortsätt i webbläsaren för att logga in.",
  "settings.agents.preset.added.codex":
    "Vesk har lagts till i Codex, som ber dig logga in nästa gång du använder det.",
  "settings.agents.preset.failed": "Det gick inte att lägga till Vesk i {name}. Du kan göra det själv.",
  "settings.agents.preset.missing": "{name} hittades inte på den här datorn.",
  "settings.agents.preset.tagline": "Ansluts i ett steg",
  "settings.agents.privacy": "Den ser de chattar du tillåter här. Du kan återkalla det i inställningarna.",
  "settings.agents.read_only": "Bara läsa",
  "settings.agents.revoke.action": "Återkalla",
  "settings.agents.revoke.failed": "Det gick inte att återkalla agentens åtkomst. Försök igen.",
  "settings.agents.revoke.message": "Den kommer inte åt dina chattar förrän du ansluter den igen.",
  "settings.agents.revoke.named": "Återkalla åtkomsten för {name}",
  "settings.agents.revoke.title": "Vill du återkalla åtkomsten för {name}?",
  "settings.agents.setup.claude_code": "Kommando för Claude Code",
  "settings.agents.setup.codex": "Kommando för Codex",
  "settings.agents.setup.copy_claude_code": "Kopiera kommandot för Claude Code",
  "settings.agents.setup.copy_codex": "Kopiera kommandot för Codex",
  "settings.agents.setup.copy_url": "Kopiera adressen",
  "settings.agents.setup.sign_in.claude":
    "Kör det här kommandot i en terminal. Skriv sedan /mcp i Claude Code och logga in på Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Kör det här kommandot i en terminal. Codex öppnar sedan webbläsaren så att du kan logga in.",
  "settings.agents.setup.title": "Ställ in {name}",
  "settings.agents.setup.url": "Adress",
  "settings.agents.title": "Kodagenter",
};
