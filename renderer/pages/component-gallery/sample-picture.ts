/** A small landscape as an address, so that the gallery needs no network. */
export function samplePicture(sky = "#8cc8f2", land = "#3a9583"): string {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 120" width="640" height="480">
    <rect width="160" height="120" fill="${sky}"/><circle cx="102" cy="44" r="14" fill="#fff6d8"/>
    <path d="M0 84 48 48l46 42 26-16 40 24v22H0Z" fill="${land}" opacity=".6"/>
    <path d="M0 100q50-28 90-8t70-4v32H0Z" fill="${land}"/></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`;
}
