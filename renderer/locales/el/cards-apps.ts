/*
 * Supplies the Greek wording for app-building cards and for starting a chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * The start request is phrased as something said in the chat; with title "Ταξίδι" it reads "Ας
 * ξεκινήσουμε με το «Ταξίδι».".
 */
export const cardsApps: TranslationOf<typeof english, "el"> = {
  "chat.tool.activity.preparing_app": "Προετοιμασία της εφαρμογής",
  "chat.tool.app.build": "Κατασκευή από το Vesk",
  "chat.tool.app.edited": "Τροποποιήθηκε",
  "chat.tool.app.edited_in": "Τροποποιήθηκε σε {duration}",
  "create.template.explanation": "Το Vesk ξεκινά μια νέα συνομιλία για αυτό και τα ρυθμίζει όλα.",
  "create.template.preparing": "Προετοιμασία…",
  "create.template.start": "Έναρξη",
  "create.template.start_request": "Ας ξεκινήσουμε με το «{title}».",
};
