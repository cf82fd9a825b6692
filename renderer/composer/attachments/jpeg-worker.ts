/**
 * Draws the picture of each request at the given size and posts back a JPEG. A failure on the way
 * is caught and answered as text, so the asker hears of it.
 */
export type JpegRequest = Readonly<{ picture: Blob; width: number; height: number; quality: number }>;
export type JpegAnswer = Readonly<{ jpeg: Blob } | { failure: string }>;

self.onmessage = async ({ data }: MessageEvent<JpegRequest>) => {
  const answer: JpegAnswer = await draw(data).then(
    (jpeg) => ({ jpeg }),
    (error: unknown) => ({ failure: String(error) }),
  );
  self.postMessage(answer);
};

async function draw({ picture, width, height, quality }: JpegRequest): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  // Drawn without the GPU, which the page's own frames need.
  const context = canvas.getContext("2d", { alpha: false, willReadFrequently: true });
  if (!context) throw new Error("No 2D canvas context");
  const decoded = await createImageBitmap(picture, { imageOrientation: "from-image" });
  // JPEG has no transparency, and this canvas starts black, so white has to lie beneath
  // see-through pixels before the picture is drawn.
  context.fillStyle = "white";
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = "high";
  context.drawImage(decoded, 0, 0, width, height);
  decoded.close();
  return canvas.convertToBlob({ type: "image/jpeg", quality });
}
