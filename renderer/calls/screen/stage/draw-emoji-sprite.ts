/** A drawn emoji. Its measures are in units of the size at which it is asked for. */
export type EmojiSprite = Readonly<{ bitmap: ImageBitmap; width: number; height: number }>;

/** Sharp at the size of the largest drop. */
const FONT_PX = 76;
const FONT_FAMILY = '"Apple Color Emoji", "Segoe UI Emoji", "Noto Color Emoji", sans-serif';

export function drawEmojiSprite(emoji: string, pixelRatio: number): EmojiSprite | undefined {
  const canvas = new OffscreenCanvas(1, 1);
  const context = canvas.getContext("2d");
  if (!context) return undefined;
  const size = FONT_PX * pixelRatio;
  const font = `${size}px ${FONT_FAMILY}`;
  context.font = font;
  const measured = context.measureText(emoji);
  const left = Math.ceil(measured.actualBoundingBoxLeft) + 1;
  const top = Math.ceil(measured.actualBoundingBoxAscent) + 1;
  canvas.width = Math.max(1, left + Math.ceil(measured.actualBoundingBoxRight) + 1);
  canvas.height = Math.max(1, top + Math.ceil(measured.actualBoundingBoxDescent) + 1);
  // A canvas forgets its font with its size.
  context.font = font;
  context.fillText(emoji, left, top);
  const { width, height } = canvas;
  return { bitmap: canvas.transferToImageBitmap(), width: width / size, height: height / size };
}
