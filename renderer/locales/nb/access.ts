/*
 * Contains the Bokmål text for choosing what personal information the assistant may use in a chat,
 * from chat content alone up to full access, with separate wording for memory, connections and
 * wallet. The entries are static strings with named tokens, plus one entry with plural forms.
 * Their type comes from the English group and the "nb" tag, and the group is spread into the
 * Bokmål catalogue, so its keys share a single namespace with the other groups.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * The word "private" points in opposite directions here. Under "connections" it explains the
 * narrowest setting, where only what is said in the chat is used; under "memory_chooser" it is the
 * widest, covering everything including private details. The others count needs a singular form: 1
 * reads "1 annen", while 0 and 3 read "0 andre" and "3 andre". The connection count takes two
 * numbers, so 2 enabled of 5 reads "2 av 5 på". The group question takes {name} and the people
 * question {names}, so the two are not interchangeable.
 */
export const access: TranslationOf<typeof english, "nb"> = {
  "chat_access.others": { zero: "{count} andre", one: "{count} annen", other: "{count} andre" },
  "chat_access.set_connections": "Velg hva Vesk kan bruke",
  "contacts.title": "Kontakter",
  "location.title": "Posisjon",
  "photos.title": "Bilder",
  "screen_time.title": "Skjermtid",
  "thread_settings.access.chat_only": "Bare chatten",
  "thread_settings.access.connected": "Full tilgang",
  "thread_settings.access.connections.add_account": "Legg til enda en konto",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk bruker posisjonen din og det Vesk husker om deg som det er greit å dele.",
  "thread_settings.access.connections.connect_more": "Koble til flere",
  "thread_settings.access.connections.count": "{enabled} av {total} på",
  "thread_settings.access.connections.customized_explanation": "Vesk bruker det du har tillatt her.",
  "thread_settings.access.connections.description":
    "Velg hvilke opplysninger om deg Vesk kan bruke i denne chatten.",
  "thread_settings.access.connections.full_explanation":
    "Vesk bruker posisjonen din, tilkoblingene dine og alt Vesk husker om deg.",
  "thread_settings.access.connections.group_question": "Hvilke opplysninger om deg kan Vesk bruke i {name}?",
  "thread_settings.access.connections.health_title": "Helse",
  "thread_settings.access.connections.memory_description": "Det Vesk husker om deg.",
  "thread_settings.access.connections.memory_title": "Hukommelse",
  "thread_settings.access.connections.people_question":
    "Hvilke opplysninger om deg kan Vesk bruke i chatten med {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk bruker bare det som blir sagt i denne chatten.",
  "thread_settings.access.connections.title": "Hvilke opplysninger om deg kan Vesk bruke her?",
  "thread_settings.access.connections.wallet_boundary": "Passord og kortnumre vises aldri i chatten.",
  "thread_settings.access.connections.wallet_description": "Velg hva Vesk kan bruke i denne chatten.",
  "thread_settings.access.connections.wallet_none": "Ingenting",
  "thread_settings.access.custom": "Tilpasset",
  "thread_settings.access.customized": "Tilpasset",
  "thread_settings.access.memory_chooser.existing_access": "Som før",
  "thread_settings.access.memory_chooser.off_description": "Vesk bruker ikke noe av det Vesk husker.",
  "thread_settings.access.memory_chooser.off_title": "Av",
  "thread_settings.access.memory_chooser.private_description": "Alt, også det private.",
  "thread_settings.access.memory_chooser.private_short_title": "Alt",
  "thread_settings.access.memory_chooser.private_title": "Full personlig kontekst",
  "thread_settings.access.memory_chooser.public_description": "Det som er greit at alle vet.",
  "thread_settings.access.memory_chooser.public_short_title": "Offentlig",
  "thread_settings.access.memory_chooser.public_title": "Offentlige opplysninger",
  "thread_settings.access.memory_chooser.warning_description": "Alle her kan lese svarene fra Vesk.",
  "thread_settings.access.personalized": "Balansert",
  "thread_settings.access.title": "Hva Vesk kan bruke",
};
