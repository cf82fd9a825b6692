import type { SupportedLocale } from "@/packages/localization/locales";
import { ar } from "./ar";
import { bg } from "./bg";
import { bn } from "./bn";
import { cs } from "./cs";
import { da } from "./da";
import { de } from "./de";
import { el } from "./el";
import { en, type HostCopy } from "./en";
import { es } from "./es";
import { es419 } from "./es-419";
import { fr } from "./fr";
import { hi } from "./hi";
import { hu } from "./hu";
import { id } from "./id";
import { it } from "./it";
import { ja } from "./ja";
import { ko } from "./ko";
import { ms } from "./ms";
import { nb } from "./nb";
import { nl } from "./nl";
import { pl } from "./pl";
import { ptBR } from "./pt-BR";
import { ptPT } from "./pt-PT";
import { ro } from "./ro";
import { ru } from "./ru";
import { sv } from "./sv";
import { th } from "./th";
import { tr } from "./tr";
import { uk } from "./uk";
import { vi } from "./vi";
import { zhHans } from "./zh-Hans";
import { zhHant } from "./zh-Hant";

/** Every language is part of the host: plain records, which together cost a start a few milliseconds. */
export const translations: Readonly<Record<SupportedLocale, HostCopy>> = {
  en,
  es,
  "es-419": es419,
  fr,
  "pt-BR": ptBR,
  "pt-PT": ptPT,
  de,
  it,
  hi,
  tr,
  "zh-Hans": zhHans,
  ru,
  id,
  uk,
  vi,
  "zh-Hant": zhHant,
  bn,
  th,
  ro,
  ja,
  pl,
  nl,
  el,
  hu,
  bg,
  cs,
  ms,
  ko,
  sv,
  da,
  nb,
  ar,
};
