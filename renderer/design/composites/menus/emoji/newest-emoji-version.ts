/** An emoji of each recent version, newest first. Every system that the client runs on draws those up to 13. */
const SAMPLES = [
  [17, "🫪"],
  [16, "🫩"],
  [15.1, "🙂‍↔️"],
  [15, "🫨"],
  [14, "🫠"],
] as const;

/** The newest version of emoji that the system's font draws. Later ones would show as empty boxes. */
export function newestEmojiVersion(): number {
  return SAMPLES.find(([, sample]) => drawsAsOneEmoji(sample))?.[0] ?? 13.1;
}

const SIDE_PX = 16;

function drawsAsOneEmoji(sample: string): boolean {
  const context = new OffscreenCanvas(SIDE_PX, SIDE_PX).getContext("2d", { willReadFrequently: true });
  if (!context) return true;
  context.font = `${SIDE_PX}px sans-serif`;
  // A sequence that the font doesn't know falls apart into its members.
  if (context.measureText(sample).width > SIDE_PX * 1.8) return false;
  // The box of a missing glyph takes the fill, which is black; the samples are yellow faces.
  context.textAlign = "left";
  context.textBaseline = "top";
  context.fillText(sample, 0, 0);
  return context
    .getImageData(0, 0, SIDE_PX, SIDE_PX)
    .data.some((value, index) => index % 4 === 0 && value > 0);
}
