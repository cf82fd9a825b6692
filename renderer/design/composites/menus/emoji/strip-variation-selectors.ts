/** The same emoji is written with and without them, so emoji are compared and counted in this form. */
export function stripVariationSelectors(text: string): string {
  return text.replace(/\uFE0E|\uFE0F/g, "");
}
