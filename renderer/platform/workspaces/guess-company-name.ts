const FREE_MAIL_DOMAINS = new Set(
  (
    "gmail.com googlemail.com icloud.com me.com mac.com outlook.com hotmail.com live.com msn.com proton.me " +
    "protonmail.com yahoo.com aol.com gmx.com yandex.com fastmail.com hey.com mail.com orange.fr free.fr " +
    "laposte.net web.de libero.it btinternet.com seznam.cz naver.com qq.com"
  ).split(" "),
);

/** They have a domain in many countries. */
const FREE_MAIL_PROVIDERS = new Set(
  "gmail googlemail icloud outlook hotmail yahoo ymail aol proton protonmail gmx yandex fastmail".split(" "),
);

/** Under a country, what stands between it and a company, as in "fern.co.uk". */
const COUNTRY_SECTIONS = new Set(["co", "com", "org", "net", "ac", "gov", "edu"]);

/** From a work address: "robin@mail.fern.com" gives "Fern". Nothing for an address that says nothing of a company. */
export function guessCompanyName(email: string): string | undefined {
  const domain = email.trim().toLowerCase().split("@")[1];
  if (!domain || FREE_MAIL_DOMAINS.has(domain)) return undefined;
  const labels = domain.split(".").filter(Boolean);
  const isUnderCountry =
    labels.length > 2 && labels.at(-1)?.length === 2 && COUNTRY_SECTIONS.has(labels.at(-2) ?? "");
  const company = labels.at(isUnderCountry ? -3 : -2);
  if (!company || FREE_MAIL_PROVIDERS.has(company)) return undefined;
  return company.replace(/^./u, (letter) => letter.toUpperCase());
}
