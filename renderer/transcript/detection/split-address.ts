/**
 * Cuts an address at commas and line breaks: the first part that isn't blank is the street, and
 * the others, joined by commas, are the city.
 */
export function splitAddress(address: string): Readonly<{ street: string; city?: string }> {
  const [street = "", ...rest] = address
    .split(/[,\n]/)
    .map((part) => part.replace(/\s+/g, " ").trim())
    .filter((part) => part !== "");
  return { street, city: rest.join(", ") || undefined };
}
