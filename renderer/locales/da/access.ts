/*
 * Supplies the Danish texts with which a person decides what Vesk may use about them in a chat:
 * location, connections, memory and the wallet. They cover the named access levels, the
 * explanation that goes with a level, and a separate chooser for how much of the memory is open.
 * The explanations describe what is shared, so a change in what a level permits has to be carried
 * into the wording here as well.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * The explanations form a scale: private uses only what is said in the chat, balanced adds the
 * location and those memories that may be shared, and full adds connections and the whole memory.
 * Two question texts differ by placeholder, {name} for a named group and {names} for the people in
 * a chat, so they cannot stand in for each other. "connections.count" takes two numbers: enabled 2
 * and total 5 give "2 af 5 slået til". The custom and customized keys share one Danish word but
 * remain separate entries, so rewording one leaves the other as it was.
 */
export const access: TranslationOf<typeof english, "da"> = {
  "chat_access.others": { zero: "{count} andre", one: "{count} anden", other: "{count} andre" },
  "chat_access.set_connections": "Vælg, hvad Vesk må bruge",
  "contacts.title": "Kontakter",
  "location.title": "Placering",
  "photos.title": "Billeder",
  "screen_time.title": "Skærmtid",
  "thread_settings.access.chat_only": "Kun chatten",
  "thread_settings.access.connected": "Fuld adgang",
  "thread_settings.access.connections.add_account": "Tilføj en konto mere",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk bruger din placering og de ting, Vesk husker om dig, som gerne må deles.",
  "thread_settings.access.connections.connect_more": "Forbind flere",
  "thread_settings.access.connections.count": "{enabled} af {total} slået til",
  "thread_settings.access.connections.customized_explanation": "Vesk bruger det, du har tilladt her.",
  "thread_settings.access.connections.description":
    "Vælg, hvilke oplysninger om dig Vesk må bruge i denne chat.",
  "thread_settings.access.connections.full_explanation":
    "Vesk bruger din placering, dine forbindelser og alt det, Vesk husker om dig.",
  "thread_settings.access.connections.group_question": "Hvilke oplysninger om dig må Vesk bruge i {name}?",
  "thread_settings.access.connections.health_title": "Sundhed",
  "thread_settings.access.connections.memory_description": "Det, Vesk husker om dig.",
  "thread_settings.access.connections.memory_title": "Hukommelse",
  "thread_settings.access.connections.people_question":
    "Hvilke oplysninger om dig må Vesk bruge i chatten med {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk bruger kun det, der bliver sagt i denne chat.",
  "thread_settings.access.connections.title": "Hvilke oplysninger om dig må Vesk bruge her?",
  "thread_settings.access.connections.wallet_boundary": "Adgangskoder og kortnumre vises aldrig i chatten.",
  "thread_settings.access.connections.wallet_description": "Vælg, hvad Vesk må bruge i denne chat.",
  "thread_settings.access.connections.wallet_none": "Intet",
  "thread_settings.access.custom": "Tilpasset",
  "thread_settings.access.customized": "Tilpasset",
  "thread_settings.access.memory_chooser.existing_access": "Som før",
  "thread_settings.access.memory_chooser.off_description": "Vesk bruger intet af det, Vesk husker.",
  "thread_settings.access.memory_chooser.off_title": "Fra",
  "thread_settings.access.memory_chooser.private_description": "Alt, også private ting.",
  "thread_settings.access.memory_chooser.private_short_title": "Alt",
  "thread_settings.access.memory_chooser.private_title": "Fuld personlig kontekst",
  "thread_settings.access.memory_chooser.public_description": "Det, som alle gerne må vide.",
  "thread_settings.access.memory_chooser.public_short_title": "Offentlig",
  "thread_settings.access.memory_chooser.public_title": "Offentlige oplysninger",
  "thread_settings.access.memory_chooser.warning_description": "Alle her kan læse Vesks svar.",
  "thread_settings.access.personalized": "Afbalanceret",
  "thread_settings.access.title": "Det må Vesk bruge",
};
