import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

export const messagesInbox: TranslationOf<typeof english, "fr"> = {
  "messages_inbox.automation":
    "Vesk n’a pas le droit d’envoyer avec Messages. Tu peux changer cela dans Réglages Système.",
  "messages_inbox.connect": "Connecte Messages dans les réglages pour voir ces discussions.",
  "messages_inbox.conversation": "Conversation dans Messages",
  "messages_inbox.draft_unavailable":
    "Impossible d’ouvrir ce que tu avais écrit ici, donc l’écriture est désactivée dans cette discussion.",
  "messages_inbox.enable":
    "La boîte de réception de Messages est désactivée. Tu peux l’activer dans les réglages.",
  "messages_inbox.experiments": "Expériences",
  "messages_inbox.flag.description": "Tes SMS apparaissent parmi tes discussions.",
  "messages_inbox.flag.title": "Boîte de réception de Messages",
  "messages_inbox.more_chats": "Autres discussions de Messages",
  "messages_inbox.new_chat": "Nouveau SMS",
  "messages_inbox.not_sent": "L’app Messages n’a pas envoyé ceci. Réessaie.",
  "messages_inbox.recipient": "Numéro de téléphone ou e-mail",
  "messages_inbox.recipient_hint": "D’une seule personne. Un numéro étranger a besoin de son indicatif.",
  "messages_inbox.refresh_failed": "Impossible d’actualiser le contenu de l’app Messages.",
  "messages_inbox.title": "Messages",
  "messages_inbox.too_long": "C’est trop long. Utilise 4 000 caractères au maximum.",
  "messages_inbox.unknown":
    "Ce message a peut-être déjà été envoyé. Pour le renvoyer, efface le champ et écris-le à nouveau.",
  "sharing.next": "Suivant",
};
