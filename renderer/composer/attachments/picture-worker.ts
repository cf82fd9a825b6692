export type DrawRequest = Readonly<{
  picture: Blob;
  width: number;
  height: number;
  quality: number;
  /** Otherwise the ground is white. */
  staysTransparent: boolean;
}>;
export type DrawAnswer = Readonly<{ drawn: Blob } | { failure: string }>;

/** Others read a PNG everywhere, but a photo that was cut out would take many times the bytes of a WebP. */
const MAX_PNG_BYTES = 5 * 1024 * 1024;

self.onmessage = async ({ data }: MessageEvent<DrawRequest>) => {
  const answer: DrawAnswer = await draw(data).then(
    (drawn) => ({ drawn }),
    (error: unknown) => ({ failure: String(error) }),
  );
  self.postMessage(answer);
};

async function draw({ picture, width, height, quality, staysTransparent }: DrawRequest): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  // Drawn without the GPU, which the page's own frames need.
  const context = canvas.getContext("2d", { willReadFrequently: true });
  if (!context) throw new Error("No 2D canvas context");
  const decoded = await createImageBitmap(picture, { imageOrientation: "from-image" });
  context.imageSmoothingQuality = "high";
  context.drawImage(decoded, 0, 0, width, height);
  decoded.close();
  if (staysTransparent && isTransparent(context)) {
    const png = await canvas.convertToBlob({ type: "image/png" });
    return png.size <= MAX_PNG_BYTES ? png : canvas.convertToBlob({ type: "image/webp", quality });
  }
  context.globalCompositeOperation = "destination-over";
  context.fillStyle = "white";
  context.fillRect(0, 0, width, height);
  return canvas.convertToBlob({ type: "image/jpeg", quality });
}

function isTransparent(context: OffscreenCanvasRenderingContext2D): boolean {
  const { data } = context.getImageData(0, 0, context.canvas.width, context.canvas.height);
  for (let alpha = 3; alpha < data.length; alpha += 4) if (data[alpha] !== 255) return true;
  return false;
}
