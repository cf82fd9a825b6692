import { LinearMipmapLinearFilter, SRGBColorSpace, Texture } from "three";
import { type GLTF, GLTFLoader } from "three/examples/jsm/loaders/GLTFLoader.js";

/** A room's own model. Pictures inside it would not load: the page's policy lets no script fetch them. */
export async function loadModel(url: string, signal: AbortSignal): Promise<GLTF> {
  const bytes = await (await fetchFile(url, signal)).arrayBuffer();
  const model = await new GLTFLoader().parseAsync(bytes, "");
  signal.throwIfAborted();
  return model;
}

/** A room's own picture as a colour texture, the right way up. */
export async function loadPicture(url: string, signal: AbortSignal): Promise<Texture<ImageBitmap>> {
  const bitmap = await loadBitmap(url, signal, { imageOrientation: "flipY" });
  const texture = new Texture(bitmap);
  texture.colorSpace = SRGBColorSpace;
  texture.minFilter = LinearMipmapLinearFilter;
  // The bitmap is turned already, and an upload can't turn one.
  texture.flipY = false;
  texture.needsUpdate = true;
  texture.addEventListener("dispose", () => bitmap.close());
  return texture;
}

/** With the exact bytes of the file, also where it is transparent. A canvas would lose those. */
export async function loadBitmap(
  url: string,
  signal: AbortSignal,
  options?: ImageBitmapOptions,
): Promise<ImageBitmap> {
  const blob = await (await fetchFile(url, signal)).blob();
  const bitmap = await createImageBitmap(blob, {
    premultiplyAlpha: "none",
    colorSpaceConversion: "none",
    ...options,
  });
  if (signal.aborted) bitmap.close();
  signal.throwIfAborted();
  return bitmap;
}

async function fetchFile(url: string, signal: AbortSignal): Promise<Response> {
  const response = await fetch(url, { signal });
  if (!response.ok) throw new Error(`A room's file did not arrive (${response.status}): ${url}`);
  return response;
}
