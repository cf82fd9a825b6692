/*
 * Holds the Romanian text for linking a programming agent to Vesk, from setup through consent to
 * the list of connected agents and revoking one. Setup has two routes: a preset that adds Vesk to
 * a named tool, and manual instructions with a command or an address to copy. Consent messages
 * cover the request, its possible answers and the cases where it has expired or was already
 * answered. List messages are small templates that combine access scope with dates.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The list templates fit inside one another: every_chat and read_only put a scope in front of
 * {detail}, and client joins {client} and {dates} with the same middle dot, so the separator
 * should stay identical in all three. Dates follow a colon, as in "Ultima utilizare: {used}",
 * which lets any date wording fit without changing the grammar. The two preset.added messages
 * differ on purpose: Claude Code continues in the browser now, while Codex asks for sign-in at its
 * next use. The /mcp in the sign-in text is a command to type and must stay untranslated.
 */
export const agents: TranslationOf<typeof english, "ro"> = {
  "settings.agents.connect.sign_in":
    "Adaugă această adresă în agentul tău, ca server MCP. Agentul îți cere apoi să intri în cont.",
  "settings.agents.connect.title": "Conectează un agent",
  "settings.agents.consent.answered": "Această solicitare a primit deja un răspuns",
  "settings.agents.consent.approve": "Conectează",
  "settings.agents.consent.approved": "{name} este conectat",
  "settings.agents.consent.denied": "{name} nu a fost conectat",
  "settings.agents.consent.deny": "Nu conecta",
  "settings.agents.consent.every_chat": "Citește și scrie în toate conversațiile",
  "settings.agents.consent.expired.description": "Ia-o de la capăt din agent.",
  "settings.agents.consent.expired.title": "Această solicitare a expirat",
  "settings.agents.consent.failed": "Nu s-a putut răspunde la solicitarea agentului. Încearcă din nou.",
  "settings.agents.consent.returns": "Browserul revine apoi la {host}.",
  "settings.agents.consent.title": "{name} vrea să se conecteze",
  "settings.agents.consent.write": "Citește și scrie în propria conversație",
  "settings.agents.intro":
    "Un agent de programare conectat îi poate pune întrebări lui Vesk în timp ce lucrează și îți poate scrie aici.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Toate conversațiile · {detail}",
  "settings.agents.list.read_only": "Doar citire · {detail}",
  "settings.agents.list.unavailable": "Nu s-au putut încărca agenții tăi.",
  "settings.agents.list.unused": "Conectat: {connected}, încă nefolosit",
  "settings.agents.list.used": "Ultima utilizare: {used}",
  "settings.agents.other": "Conectează alt agent",
  "settings.agents.preset.added.claude":
    "Vesk a fost adăugat în Claude Code. Continuă în browser ca să intri în cont.",
  "settings.agents.preset.added.codex":
    "Vesk a fost adăugat în Codex, care îți va cere să intri în cont la următoarea folosire.",
  "settings.agents.preset.failed": "Vesk nu a putut fi adăugat în {name}. Îl poți adăuga chiar tu.",
  "settings.agents.preset.missing": "{name} nu a fost găsit pe acest computer.",
  "settings.agents.preset.tagline": "Se conectează într-un singur pas",
  "settings.agents.privacy": "Vede conversațiile pe care le permiți aici. Poți revoca accesul în setări.",
  "settings.agents.read_only": "Doar citire",
  "settings.agents.revoke.action": "Revocă",
  "settings.agents.revoke.failed": "Nu s-a putut revoca accesul agentului. Încearcă din nou.",
  "settings.agents.revoke.message": "Nu mai are acces la conversațiile tale până când îl conectezi din nou.",
  "settings.agents.revoke.named": "Revocă accesul pentru {name}",
  "settings.agents.revoke.title": "Revoci accesul pentru {name}?",
  "settings.agents.setup.claude_code": "Comandă pentru Claude Code",
  "settings.agents.setup.codex": "Comandă pentru Codex",
  "settings.agents.setup.copy_claude_code": "Copiază comanda pentru Claude Code",
  "settings.agents.setup.copy_codex": "Copiază comanda pentru Codex",
  "settings.agents.setup.copy_url": "Copiază adresa",
  "settings.agents.setup.sign_in.claude":
    "Rulează această comandă într-un terminal. Apoi scrie /mcp în Claude Code și intră în contul Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Rulează această comandă într-un terminal. Codex deschide apoi browserul ca să intri în cont.",
  "settings.agents.setup.title": "Configurează {name}",
  "settings.agents.setup.url": "Adresă",
  "settings.agents.title": "Agenți de programare",
};
