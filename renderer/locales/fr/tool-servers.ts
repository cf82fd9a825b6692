import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

export const toolServers: TranslationOf<typeof english, "fr"> = {
  "connectors.mcp.action.remove": "Retirer",
  "connectors.mcp.add.action": "Ajouter un serveur d’outils",
  "connectors.mcp.add.failed": "Impossible d’ajouter le serveur. Réessaie.",
  "connectors.mcp.add.hint": "Seulement si le serveur en demande une.",
  "connectors.mcp.add.invalid_url": "Saisis l’adresse entière, en commençant par https:// ou http://.",
  "connectors.mcp.add.key": "Clé du serveur",
  "connectors.mcp.add.key_refused": "Le serveur n’accepte pas cette clé.",
  "connectors.mcp.add.limit":
    "Il y a de la place pour {count} serveurs d’outils. Retires-en un pour en ajouter un autre.",
  "connectors.mcp.add.needs_key": "Ce serveur a besoin d’une clé.",
  "connectors.mcp.add.not_configured": "Il est impossible d’ajouter des serveurs d’outils pour le moment.",
  "connectors.mcp.add.on_this_mac":
    "Cette adresse se trouve sur ton propre ordinateur, que Vesk ne peut pas atteindre d’ici.",
  "connectors.mcp.add.sign_in": "{host} te demande de te connecter.",
  "connectors.mcp.add.submit": "Ajouter",
  "connectors.mcp.add.title": "Ajouter un serveur d’outils",
  "connectors.mcp.add.unreachable":
    "Le serveur est injoignable. Vérifie son adresse, et qu’il est en marche.",
  "connectors.mcp.add.url": "Adresse",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Il existe un connecteur pour cette adresse. Utilise-le plutôt.",
  "connectors.mcp.added.description":
    "{app} tourne sur ce Mac, à l’adresse {host}. Vesk utilise ses outils quand ils sont utiles.",
  "connectors.mcp.added.unreachable": "{app} est injoignable. Vérifie que l’app est en marche.",
  "connectors.mcp.connection.ready": "Prêt à l’emploi",
  "connectors.mcp.description": "Vesk utilise les outils de cette app quand ils sont utiles.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk ne pourra plus utiliser {app} tant que tu ne l’auras pas reconnecté.",
  "connectors.mcp.dialog.disconnect_title": "Déconnecter {app} ?",
  "connectors.mcp.dialog.remove_message":
    "Vesk ne pourra plus utiliser {app} tant que tu ne l’auras pas ajouté à nouveau.",
  "connectors.mcp.dialog.remove_title": "Retirer {app} ?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk ne peut pas se connecter à {app}. Si une clé suffit, recommence l’ajout avec la clé.",
  "connectors.mcp.sign_in_code_hint": "{app} demande ce code dans ton navigateur.",
  "connectors.mcp.status.not_running": "{app} n’est pas en marche.",
  "connectors.mcp.status.open_to_connect": "Ouvre {app} pour établir la connexion.",
  "connectors.mcp.t3.access_hint":
    "Vesk pourra ainsi lire tes fils de discussion dans T3 Code, en démarrer et y répondre.",
  "connectors.mcp.t3.description": "Vesk suit tes agents de code dans T3 Code et leur donne du travail.",
  "connectors.mcp.t3.tagline": "Tes agents de code",
};
