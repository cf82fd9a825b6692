/*
 * Supplies the states and countries that a field suggests, and narrows them to what is typed.
 * Country names come from Intl in the person's language and in English, and are built and sorted
 * once when the module loads. A text that names one country exactly gives that country alone, and
 * other text is searched for within the names. Both sides of a comparison go through searchKey, so
 * they are compared in the same form.
 */
import { namesMatch } from "@/renderer/chat/model/thread-names";
import type { SuggestionGroup } from "@/renderer/design/composites/fields/combobox";
import { appLanguage } from "@/renderer/platform/localization/app-language";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { searchKey } from "@/renderer/platform/localization/search-key";

export type Suggestions = Readonly<{
  groups: readonly SuggestionGroup[];
  /** What a typed text leaves of them. */
  matches(text: string): readonly SuggestionGroup[];
}>;

type Country = Readonly<{
  code: string;
  /** In the person's language. */
  name: string;
  /**
   * Searched beside the local name, so either can be typed. The list shows only the local one.
   */
  english: string;
}>;

const US_STATES: readonly string[] = [
  "Alabama",
  "Alaska",
  "Arizona",
  "Arkansas",
  "California",
  "Colorado",
  "Connecticut",
  "Delaware",
  "District of Columbia",
  "Florida",
  "Georgia",
  "Hawaii",
  "Idaho",
  "Illinois",
  "Indiana",
  "Iowa",
  "Kansas",
  "Kentucky",
  "Louisiana",
  "Maine",
  "Maryland",
  "Massachusetts",
  "Michigan",
  "Minnesota",
  "Mississippi",
  "Missouri",
  "Montana",
  "Nebraska",
  "Nevada",
  "New Hampshire",
  "New Jersey",
  "New Mexico",
  "New York",
  "North Carolina",
  "North Dakota",
  "Ohio",
  "Oklahoma",
  "Oregon",
  "Pennsylvania",
  "Rhode Island",
  "South Carolina",
  "South Dakota",
  "Tennessee",
  "Texas",
  "Utah",
  "Vermont",
  "Virginia",
  "Washington",
  "West Virginia",
  "Wisconsin",
  "Wyoming",
];

/** Those of ISO 3166-1, and seven more that have a name. */
const REGION_CODES = `
  AC AD AE AF AG AI AL AM AO AQ AR AS AT AU AW AX AZ BA BB BD BE BF BG BH BI BJ BL BM BN BO BQ BR
  BS BT BV BW BY BZ CA CC CD CF CG CH CI CK CL CM CN CO CP CR CU CV CW CX CY CZ DE DG DJ DK DM DO
  DZ EA EC EE EG EH ER ES ET FI FJ FK FM FO FR GA GB GD GE GF GG GH GI GL GM GN GP GQ GR GS GT GU
  GW GY HK HM HN HR HT HU IC ID IE IL IM IN IO IQ IR IS IT JE JM JO JP KE KG KH KI KM KN KP KR KW
  KY KZ LA LB LC LI LK LR LS LT LU LV LY MA MC MD ME MF MG MH MK ML MM MN MO MP MQ MR MS MT MU MV
  MW MX MY MZ NA NC NE NF NG NI NL NO NP NR NU NZ OM PA PE PF PG PH PK PL PM PN PR PS PT PW PY QA
  RE RO RS RU RW SA SB SC SD SE SG SH SI SJ SK SL SM SN SO SR SS ST SV SX SY SZ TA TC TD TF TG TH
  TJ TK TL TM TN TO TR TT TV TW TZ UA UG UM US UY UZ VA VC VE VG VI VN VU WF WS XK YE YT ZA ZM ZW
`;

/**
 * Has to stand below REGION_CODES and above COUNTRY_SUGGESTIONS. All three are set while the
 * module loads, and a const that is read too early throws.
 */
const COUNTRY_CHOICES = countryChoices();

export const STATE_SUGGESTIONS: Suggestions = {
  groups: [{ items: US_STATES }],
  // States have no codes here, so the text is compared with their full names only.
  matches(text) {
    const wanted = searchKey(text.trim());
    return [{ items: US_STATES.filter((state) => namesMatch([state], wanted)) }];
  },
};

export const COUNTRY_SUGGESTIONS: Suggestions = {
  groups: [
    {
      label: rendererCopy["chat.tool.wallet.country.suggested"],
      items: namesOf(({ code }) => code === "US"),
    },
    { label: rendererCopy["chat.tool.wallet.country.all"], items: namesOf(({ code }) => code !== "US") },
  ],
  matches(text) {
    // The exact match goes first, so “GB” offers just the United Kingdom and not whatever else a
    // search for those letters might find.
    const country = findCountry(text);
    if (country) return [{ items: [country.name] }];
    const wanted = searchKey(text.trim());
    return [{ items: namesOf(({ name, english }) => namesMatch([name, english], wanted)) }];
  },
};

/** By its code or its whole name. */
export function findCountry(text: string): Country | undefined {
  const name = searchKey(text.trim());
  // Blank text names no country, so matches goes on to its search and offers the whole list.
  if (!name) return undefined;
  // “U.S.” becomes US and “ usa ” becomes USA, the one three-letter form that is understood.
  const key = text.toUpperCase().replace(/[.\s]/g, "");
  return COUNTRY_CHOICES.find(
    (country) =>
      country.code === (key === "USA" ? "US" : key) ||
      searchKey(country.name) === name ||
      searchKey(country.english) === name,
  );
}

function countryChoices(): readonly Country[] {
  const local = new Intl.DisplayNames(appLanguage, { type: "region" });
  const english = new Intl.DisplayNames("en", { type: "region" });
  // Sorts as the person's language does. In English “Åland Islands” stands among the names with A,
  // where a plain comparison would put it after Z.
  const { compare } = new Intl.Collator(appLanguage);
  // Without trim the line breaks at both ends would give empty codes, and Intl.DisplayNames throws
  // on those.
  return REGION_CODES.trim()
    .split(/\s+/)
    .map((code) => ({ code, name: local.of(code) ?? code, english: english.of(code) ?? code }))
    .sort((a, b) => compare(a.name, b.name));
}

/**
 * Filtering keeps the sorted order, so no group has to be sorted again.
 */
function namesOf(isWanted: (country: Country) => boolean): string[] {
  return COUNTRY_CHOICES.filter(isWanted).map(({ name }) => name);
}
