import { app } from "electron";
import { overlayCatalogue } from "@/packages/localization/message-catalogue";
import { en, type HostCopy } from "./en";
import { chooseHostLanguage } from "./host-language";
import { translations } from "./translations";

/** Fixed for the run: a change of the system's languages shows at the next start. */
export const { locale, direction, forcedDirection } = chooseHostLanguage({
  isPackaged: app.isPackaged,
  // Not every runtime knows the person's languages.
  preferredLanguages: app.getPreferredSystemLanguages?.() ?? [],
  environment: process.env,
});

/** Every text that the host itself shows, by key, in the language of the run. */
export const copy: HostCopy = overlayCatalogue(en, await translations[locale]());
