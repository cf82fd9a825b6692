import type { MediaLoader } from "@/renderer/platform/media/media-loader";

/** What can't be read is fetched anew at the next try. */
export async function loadAndRead<Content>(
  loader: MediaLoader,
  address: string,
  signal: AbortSignal,
  read: (file: Blob) => Promise<Content>,
): Promise<Content> {
  const { blob, objectUrl } = await loader.load(address, signal);
  try {
    return await read(blob);
  } catch (error) {
    loader.discard(address, objectUrl);
    throw error;
  }
}
