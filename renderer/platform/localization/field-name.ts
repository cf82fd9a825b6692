import { rendererCopy } from "./renderer-copy";

/** What to call a field that the service names as a form does: `postal_code`. New ones read as the service has them. */
export function fieldNameLabel(name: string): string {
  const copy: Readonly<Record<string, unknown>> = rendererCopy;
  const label = copy[`wallet.field_name.${name}`];
  if (typeof label === "string") return label;
  const words = name.replaceAll("_", " ");
  return words.charAt(0).toUpperCase() + words.slice(1);
}
