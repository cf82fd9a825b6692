/*
 * Supplies the French wording for choosing what the assistant may use about a person in one
 * conversation, along with short titles for contacts, location, photos and screen time. Most
 * entries are finished strings, some with named slots in braces, and one is a set of plural forms
 * chosen by count. The English module is imported only as a type, so it shapes this object at
 * compile time and is not loaded from here when the app runs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * The slot names in braces are part of the contract with the calling code and stay untranslated,
 * though they may move within the sentence: enabled 2 and total 5 give "Activées : 2 sur 5". The
 * plural entry gives "1 autre" for one and "3 autres" for three. The memory choices "Désactivée"
 * and "Publique" are feminine because they agree with "Mémoire", so renaming that title means
 * checking them too. The reader is addressed as "tu" throughout, and new text should keep that.
 */
export const access: TranslationOf<typeof english, "fr"> = {
  "chat_access.others": {
    zero: "{count} autres",
    one: "{count} autre",
    many: "{count} autres",
    other: "{count} autres",
  },
  "chat_access.set_connections": "Choisir ce que Vesk peut utiliser",
  "contacts.title": "Contacts",
  "location.title": "Position",
  "photos.title": "Photos",
  "screen_time.title": "Temps d’écran",
  "thread_settings.access.chat_only": "Discussion seule",
  "thread_settings.access.connected": "Complet",
  "thread_settings.access.connections.add_account": "Ajouter un autre compte",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk utilise ta position et, parmi ce qu’il retient sur toi, ce qui peut être partagé.",
  "thread_settings.access.connections.connect_more": "Connecter d’autres comptes",
  "thread_settings.access.connections.count": "Activées : {enabled} sur {total}",
  "thread_settings.access.connections.customized_explanation": "Vesk utilise ce que tu as autorisé ici.",
  "thread_settings.access.connections.description":
    "Choisis ce que Vesk utilise à ton sujet dans cette discussion.",
  "thread_settings.access.connections.full_explanation":
    "Vesk utilise ta position, tes connexions et tout ce qu’il retient sur toi.",
  "thread_settings.access.connections.group_question": "Que peut utiliser Vesk à ton sujet dans {name} ?",
  "thread_settings.access.connections.health_title": "Santé",
  "thread_settings.access.connections.memory_description": "Ce que Vesk retient sur toi.",
  "thread_settings.access.connections.memory_title": "Mémoire",
  "thread_settings.access.connections.people_question": "Que peut utiliser Vesk à ton sujet avec {names} ?",
  "thread_settings.access.connections.private_explanation":
    "Vesk n’utilise que ce qui se dit dans cette discussion.",
  "thread_settings.access.connections.title": "Que peut utiliser Vesk à ton sujet ici ?",
  "thread_settings.access.connections.wallet_boundary":
    "Les mots de passe et les numéros de carte ne s’affichent jamais dans la discussion.",
  "thread_settings.access.connections.wallet_description":
    "Choisis ce que Vesk peut utiliser dans cette discussion.",
  "thread_settings.access.connections.wallet_none": "Rien",
  "thread_settings.access.custom": "Personnalisé",
  "thread_settings.access.customized": "Personnalisé",
  "thread_settings.access.memory_chooser.existing_access": "Comme avant",
  "thread_settings.access.memory_chooser.off_description": "Vesk n’utilise rien de ce qu’il retient.",
  "thread_settings.access.memory_chooser.off_title": "Désactivée",
  "thread_settings.access.memory_chooser.private_description": "Tout, même ce qui est privé.",
  "thread_settings.access.memory_chooser.private_short_title": "Tout",
  "thread_settings.access.memory_chooser.private_title": "Contexte personnel complet",
  "thread_settings.access.memory_chooser.public_description": "Ce que tout le monde peut savoir.",
  "thread_settings.access.memory_chooser.public_short_title": "Publique",
  "thread_settings.access.memory_chooser.public_title": "Informations publiques",
  "thread_settings.access.memory_chooser.warning_description":
    "Tout le monde ici peut lire les réponses de Vesk.",
  "thread_settings.access.personalized": "Équilibré",
  "thread_settings.access.title": "Ce que Vesk peut utiliser",
};
