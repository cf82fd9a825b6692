/*
 * Holds the French text for linking coding agents to the app: adding one, answering its request
 * for access, listing those connected and revoking them. The strings follow that path, with
 * separate outcomes for approval, refusal, expiry and failure. Several list entries are frames
 * with slots for text prepared elsewhere, so a finished row can be built from more than one entry.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

export const agents: TranslationOf<typeof english, "fr"> = {
  "settings.agents.connect.sign_in":
    "Ajoute cette adresse à ton agent comme serveur MCP. L’agent te demandera ensuite de te connecter.",
  "settings.agents.connect.title": "Connecter un agent",
  "settings.agents.consent.answered": "Cette demande a déjà reçu une réponse",
  "settings.agents.consent.approve": "Connecter",
  "settings.agents.consent.approved": "{name} est connecté",
  "settings.agents.consent.denied": "{name} n’a pas été connecté",
  "settings.agents.consent.deny": "Ne pas connecter",
  "settings.agents.consent.every_chat": "Lire et écrire dans toutes les discussions",
  "settings.agents.consent.expired.description": "Recommence depuis l’agent.",
  "settings.agents.consent.expired.title": "Cette demande a expiré",
  "settings.agents.consent.failed": "Impossible de répondre à la demande de l’agent. Réessaie.",
  "settings.agents.consent.returns": "Ton navigateur retournera ensuite sur {host}.",
  "settings.agents.consent.title": "{name} souhaite se connecter",
  "settings.agents.consent.write": "Lire et écrire dans sa propre discussion",
  "settings.agents.intro":
    "Un agent de code que tu connectes peut interroger Vesk pendant qu’il travaille, et t’écrire ici.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Toutes les discussions · {detail}",
  "settings.agents.list.read_only": "Lecture seule · {detail}",
  "settings.agents.list.unavailable": "Impossible de charger tes agents.",
  "settings.agents.list.unused": "Connexion : {connected}, pas encore utilisé",
  "settings.agents.list.used": "Dernière utilisation : {used}",
  "settings.agents.other": "Connecter un autre agent",
  "settings.agents.preset.added.claude":
    "Vesk a été ajouté à Claude Code. Continue dans ton navigateur pour te connecter.",
  "settings.agents.preset.added.codex":
    "Vesk a été ajouté à Codex, qui te demandera de te connecter à la prochaine utilisation.",
  "settings.agents.preset.failed": "Impossible d’ajouter Vesk à {name}. Tu peux le faire toi-même.",
  "settings.agents.preset.missing": "{name} est introuvable sur cet ordinateur.",
  "settings.agents.preset.tagline": "Se connecte en une étape",
  "settings.agents.privacy":
    "Il voit les discussions que tu autorises ici. Tu peux révoquer cet accès dans les réglages.",
  "settings.agents.read_only": "Lecture seule",
  "settings.agents.revoke.action": "Révoquer",
  "settings.agents.revoke.failed": "Impossible de révoquer l’accès de l’agent. Réessaie.",
  "settings.agents.revoke.message":
    "Il ne pourra plus accéder à tes discussions tant que tu ne l’auras pas reconnecté.",
  "settings.agents.revoke.named": "Révoquer l’accès accordé à {name}",
  "settings.agents.revoke.title": "Révoquer l’accès accordé à {name}\u00a0?",
  "settings.agents.setup.claude_code": "Commande pour Claude Code",
  "settings.agents.setup.codex": "Commande pour Codex",
  "settings.agents.setup.copy_claude_code": "Copier la commande pour Claude Code",
  "settings.agents.setup.copy_codex": "Copier la commande pour Codex",
  "settings.agents.setup.copy_url": "Copier l’adresse",
  "settings.agents.setup.sign_in.claude":
    "Exécute cette commande dans un terminal. Saisis ensuite /mcp dans Claude Code et connecte-toi à Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Exécute cette commande dans un terminal. Codex ouvrira ensuite ton navigateur pour te connecter.",
  "settings.agents.setup.title": "Configurer {name}",
  "settings.agents.setup.url": "Adresse",
  "settings.agents.title": "Agents de code",
};
