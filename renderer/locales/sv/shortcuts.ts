import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

export const shortcuts: TranslationOf<typeof english, "sv"> = {
  "settings.shortcuts.error.taken": "En annan app använder {keys}. Prova andra tangenter.",
  "settings.shortcuts.error.unsupported": "{keys} går inte att använda i alla appar. Prova andra tangenter.",
  "settings.shortcuts.group.sending": "Skicka",
  "settings.shortcuts.hint":
    "Välj ett kortkommando och tryck på nya tangenter, eller på backsteg för att ta bort det.",
  "settings.shortcuts.recording": "Tryck på tangenter…",
  "settings.shortcuts.reset": "Återställ till standard",
  "settings.shortcuts.reset_all": "Återställ alla kortkommandon",
  "settings.shortcuts.reset_done": "Kortkommandona har återställts",
  "settings.shortcuts.send": "Skicka meddelande",
  "settings.shortcuts.send_option": "{send} skickar, {line} ger ny rad",
  "settings.shortcuts.unassigned": "Inget",
};
