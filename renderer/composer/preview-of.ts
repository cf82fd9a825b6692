const PREVIEW_CHARACTERS = 80;

/** The beginning of what the person wrote, on one line. */
export function previewOf(text: string): string {
  const characters = [...text.trim().replace(/\s+/g, " ")];
  return (
    characters.slice(0, PREVIEW_CHARACTERS).join("") + (characters.length > PREVIEW_CHARACTERS ? "…" : "")
  );
}
