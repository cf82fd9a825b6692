/** The service may write an address relative to its own. Nothing for what is no web address. */
export function resolveAddress(text: string, baseUrl: string): string | undefined {
  if (text.startsWith("https://")) return text;
  if (text === "" || !URL.canParse(text, baseUrl)) return undefined;
  const { protocol, href } = new URL(text, baseUrl);
  return protocol === "https:" || protocol === "http:" ? href : undefined;
}
