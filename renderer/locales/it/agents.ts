/*
 * Supplies the Italian wording for connecting external coding agents over MCP and managing their
 * access. The texts follow an agent from setup, by a ready-made preset or a copied command or
 * address, to a consent request in the browser, then to the list of connected agents and revoking
 * one. The consent texts state the scope being granted, so they have to match the access an
 * approval gives.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Some list texts are frames around other text: detail "Ultimo uso: oggi" in list.every_chat gives
 * "Ogni chat · Ultimo uso: oggi". Consent distinguishes write, limited to the agent's own chat,
 * from every_chat, which covers all chats. The two preset.added texts differ because one sign-in
 * continues in the browser at once and the other waits for the tool's next use. The /mcp in
 * setup.sign_in.claude is a command the user types, so leave it untranslated. Revoking is worded
 * as reversible, lasting until the agent is connected again.
 */
export const agents: TranslationOf<typeof english, "it"> = {
  "settings.agents.connect.sign_in":
    "Aggiungi questo indirizzo al tuo agente come server MCP. L’agente ti chiederà poi di accedere.",
  "settings.agents.connect.title": "Collega un agente",
  "settings.agents.consent.answered": "A questa richiesta è già stata data una risposta",
  "settings.agents.consent.approve": "Collega",
  "settings.agents.consent.approved": "{name} è collegato",
  "settings.agents.consent.denied": "{name} non è stato collegato",
  "settings.agents.consent.deny": "Non collegare",
  "settings.agents.consent.every_chat": "Può leggere e scrivere in ogni chat",
  "settings.agents.consent.expired.description": "Ricomincia dall’agente.",
  "settings.agents.consent.expired.title": "Questa richiesta è scaduta",
  "settings.agents.consent.failed": "Impossibile rispondere alla richiesta dell’agente. Riprova.",
  "settings.agents.consent.returns": "Il browser tornerà poi a {host}.",
  "settings.agents.consent.title": "{name} vuole collegarsi",
  "settings.agents.consent.write": "Può leggere e scrivere nella propria chat",
  "settings.agents.intro":
    "Un agente di programmazione che colleghi può fare domande a Vesk mentre lavora, e scriverti qui.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Ogni chat · {detail}",
  "settings.agents.list.read_only": "Sola lettura · {detail}",
  "settings.agents.list.unavailable": "Impossibile caricare i tuoi agenti.",
  "settings.agents.list.unused": "Collegato: {connected}, non ancora usato",
  "settings.agents.list.used": "Ultimo uso: {used}",
  "settings.agents.other": "Collega un altro agente",
  "settings.agents.preset.added.claude":
    "Vesk è stato aggiunto a Claude Code. Continua nel browser per accedere.",
  "settings.agents.preset.added.codex":
    "Vesk è stato aggiunto a Codex, che ti chiederà di accedere la prossima volta che lo usi.",
  "settings.agents.preset.failed": "Impossibile aggiungere Vesk a {name}. Puoi farlo tu.",
  "settings.agents.preset.missing": "{name} non è stato trovato su questo computer.",
  "settings.agents.preset.tagline": "Si collega in un solo passaggio",
  "settings.agents.privacy": "Vede le chat che consenti qui. Puoi revocare l’accesso nelle impostazioni.",
  "settings.agents.read_only": "Sola lettura",
  "settings.agents.revoke.action": "Revoca",
  "settings.agents.revoke.failed": "Impossibile revocare l’accesso dell’agente. Riprova.",
  "settings.agents.revoke.message": "Non potrà raggiungere le tue chat finché non lo colleghi di nuovo.",
  "settings.agents.revoke.named": "Revoca l’accesso di {name}",
  "settings.agents.revoke.title": "Revocare l’accesso di {name}?",
  "settings.agents.setup.claude_code": "Comando per Claude Code",
  "settings.agents.setup.codex": "Comando per Codex",
  "settings.agents.setup.copy_claude_code": "Copia il comando per Claude Code",
  "settings.agents.setup.copy_codex": "Copia il comando per Codex",
  "settings.agents.setup.copy_url": "Copia l’indirizzo",
  "settings.agents.setup.sign_in.claude":
    "Esegui questo comando in un terminale. Poi inserisci /mcp in Claude Code e accedi a Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Esegui questo comando in un terminale. Codex aprirà poi il browser per farti accedere.",
  "settings.agents.setup.title": "Configura {name}",
  "settings.agents.setup.url": "Indirizzo",
  "settings.agents.title": "Agenti di programmazione",
};
