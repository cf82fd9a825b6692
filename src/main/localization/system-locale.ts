/** The language tag by which the system formats dates and times, from the system's own name for it. */
export function systemLocale(identifier: string): string | undefined {
  const [tag = "", keywords = ""] = identifier.split("@");
  // macOS names the region of its formats apart where it isn't the language's own, as in "en_US@rg=gbzzzz".
  const region = /(?:^|;)rg=([a-z]{2})zzzz(?:;|$)/i.exec(keywords)?.[1];
  try {
    return new Intl.Locale(tag.replaceAll("_", "-"), { region }).toString();
  } catch {
    return undefined;
  }
}
