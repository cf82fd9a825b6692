/*
 * Supplies the Swedish text for choosing what Vesk may use in a chat, such as location,
 * connections and remembered facts. The explanations go from narrow to wide: what is said in the
 * chat, then location and memories that are fine to share, then location, connections and all
 * memories. A further text covers a custom choice. The memory chooser has its own descriptions and
 * short titles, along with a warning that everyone in the chat can read the replies.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Swedish needs fewer count forms than Russian: 1 gives "1 annan", while 0 and 3 give "0 andra"
 * and "3 andra". Watch the word private in the keys, which points two ways: the private
 * explanation under connections is the narrowest choice, but the private memory option means
 * everything, private things included. The connection count takes two slots, so 3 and 8 read "3 av
 * 8 på". The group question takes one chat {name}, the people question a list in {names}.
 */
export const access: TranslationOf<typeof english, "sv"> = {
  "chat_access.others": { zero: "{count} andra", one: "{count} annan", other: "{count} andra" },
  "chat_access.set_connections": "Välj vad Vesk får använda",
  "contacts.title": "Kontakter",
  "location.title": "Plats",
  "photos.title": "Bilder",
  "screen_time.title": "Skärmtid",
  "thread_settings.access.chat_only": "Bara chatten",
  "thread_settings.access.connected": "Allt",
  "thread_settings.access.connections.add_account": "Lägg till ett konto till",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk använder din plats och sådant Vesk minns om dig som går bra att dela.",
  "thread_settings.access.connections.connect_more": "Anslut fler",
  "thread_settings.access.connections.count": "{enabled} av {total} på",
  "thread_settings.access.connections.customized_explanation": "Vesk använder det du har tillåtit här.",
  "thread_settings.access.connections.description":
    "Välj vilka uppgifter om dig som Vesk använder i den här chatten.",
  "thread_settings.access.connections.full_explanation":
    "Vesk använder din plats, dina anslutningar och allt Vesk minns om dig.",
  "thread_settings.access.connections.group_question": "Vilka uppgifter om dig får Vesk använda i {name}?",
  "thread_settings.access.connections.health_title": "Hälsa",
  "thread_settings.access.connections.memory_description": "Det som Vesk minns om dig.",
  "thread_settings.access.connections.memory_title": "Minne",
  "thread_settings.access.connections.people_question":
    "Vilka uppgifter om dig får Vesk använda i chatten med {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk använder bara det som sägs i den här chatten.",
  "thread_settings.access.connections.title": "Vilka uppgifter om dig får Vesk använda här?",
  "thread_settings.access.connections.wallet_boundary": "Lösenord och kortnummer visas aldrig i chatten.",
  "thread_settings.access.connections.wallet_description": "Välj vad Vesk får använda i den här chatten.",
  "thread_settings.access.connections.wallet_none": "Inget",
  "thread_settings.access.custom": "Anpassat",
  "thread_settings.access.customized": "Anpassat",
  "thread_settings.access.memory_chooser.existing_access": "Som förut",
  "thread_settings.access.memory_chooser.off_description": "Vesk använder inget av det Vesk minns.",
  "thread_settings.access.memory_chooser.off_title": "Av",
  "thread_settings.access.memory_chooser.private_description": "Allt, även privata saker.",
  "thread_settings.access.memory_chooser.private_short_title": "Allt",
  "thread_settings.access.memory_chooser.private_title": "Allt om dig",
  "thread_settings.access.memory_chooser.public_description": "Sådant som vem som helst får veta.",
  "thread_settings.access.memory_chooser.public_short_title": "Offentligt",
  "thread_settings.access.memory_chooser.public_title": "Offentliga uppgifter",
  "thread_settings.access.memory_chooser.warning_description": "Alla här kan läsa Vesks svar.",
  "thread_settings.access.personalized": "Balanserat",
  "thread_settings.access.title": "Vad Vesk får använda",
};
