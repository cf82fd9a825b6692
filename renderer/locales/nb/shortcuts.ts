/*
 * Gives the Bokmål text for recording, resetting and rejecting keyboard shortcuts, and for
 * choosing which keys send a message or start a new line.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * Names in braces are tokens and stay untranslated. With Enter for {send} and Shift+Enter for
 * {line}, send_option reads "Enter sender, Shift+Enter gir ny linje". Both errors take {keys}, but
 * taken blames another app and unsupported the combination itself.
 */
export const shortcuts: TranslationOf<typeof english, "nb"> = {
  "settings.shortcuts.error.taken": "En annen app bruker {keys}. Prøv andre taster.",
  "settings.shortcuts.error.unsupported": "{keys} kan ikke brukes i alle apper. Prøv andre taster.",
  "settings.shortcuts.group.sending": "Sending",
  "settings.shortcuts.hint": "Velg en snarvei, og trykk på nye taster, eller på Backspace for å fjerne den.",
  "settings.shortcuts.recording": "Trykk på taster …",
  "settings.shortcuts.reset": "Tilbakestill til standard",
  "settings.shortcuts.reset_all": "Tilbakestill alle snarveier",
  "settings.shortcuts.reset_done": "Snarveiene er tilbakestilt",
  "settings.shortcuts.send": "Send melding",
  "settings.shortcuts.send_option": "{send} sender, {line} gir ny linje",
  "settings.shortcuts.unassigned": "Ingen",
};
