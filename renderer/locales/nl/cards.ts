/*
 * Carries Dutch text shared by several kinds of chat card: whom Vesk has asked for something, how
 * a send is going and how many steps are done. The sentences are assembled from placeholders, with
 * fallback words for people who are not named.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * "iemand" and "een paar mensen" are lower case so that they fit in mid-sentence, as in "Vesk
 * heeft iemand gevraagd om…". "de eigen contacten" and its siblings avoid a possessive that would
 * depend on who {name} is. send.unknown stays apart from send.failed because the message may have
 * gone out.
 */
export const cards: TranslationOf<typeof english, "nl"> = {
  "chat.tool.apple_pass.count": { zero: "{count} passen", one: "{count} pas", other: "{count} passen" },
  "chat.tool.asked.connect": "Vesk heeft {name} gevraagd om {title} te koppelen",
  "chat.tool.asked.fill": "Vesk heeft {name} gevraagd om {title} in te vullen",
  "chat.tool.asked.others": "een paar mensen",
  "chat.tool.asked.share": "Vesk heeft {name} gevraagd om {source} te delen",
  "chat.tool.asked.share_contacts": "Vesk heeft {name} gevraagd om de eigen contacten te delen",
  "chat.tool.asked.share_location": "Vesk heeft {name} gevraagd om de eigen locatie te delen",
  "chat.tool.asked.share_memory":
    "Vesk heeft {name} gevraagd om de eigen gegevens uit het geheugen van Vesk te delen",
  "chat.tool.asked.share_wallet": "Vesk heeft {name} gevraagd om iets uit de eigen kluis te delen",
  "chat.tool.asked.someone": "iemand",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} eerdere stappen",
    one: "{count} eerdere stap",
    other: "{count} eerdere stappen",
  },
  "chat.tool.awaited": "{name} beslist",
  "chat.tool.changed": "Dit is gewijzigd sinds je het hebt gelezen. Controleer het opnieuw.",
  "chat.tool.chosen": "Je keuze",
  "chat.tool.send.failed": "Niet verstuurd",
  "chat.tool.send.sending": "Versturen…",
  "chat.tool.send.sent": "Verstuurd",
  "chat.tool.send.unknown": "Misschien verstuurd",
  "chat.tool.steps_done": {
    zero: "{count} stappen klaar",
    one: "{count} stap klaar",
    other: "{count} stappen klaar",
  },
};
