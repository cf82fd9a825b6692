/*
 * Gives the page recent photos, single photos and HEIF conversion over the bridge, with raw bytes
 * wrapped as JPEG `Blob` and `File` objects. Both adapters return undefined when the bridge lacks
 * what they need, so a caller can tell that the feature is absent. Opening and converting each run
 * through a limiter of their own, while reads of the recent list share one running request.
 */
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { PhotoAccess } from "@/packages/desktop-contract/photo-library";
import { createLimiter } from "./limiter";
import { offers } from "./offers";

export type PhotoLibrary = Readonly<{
  recent(): Promise<RecentPhotoList>;
  /** Null when the photo is gone. */
  open(id: string, signal: AbortSignal): Promise<File | null>;
  openSettings(): Promise<void>;
}>;

type RecentPhotoList = Readonly<{
  access: PhotoAccess;
  photos: readonly Readonly<{ id: string; thumbnail: Blob }>[];
}>;

const JPEG = { type: "image/jpeg" };
/** Each one costs the host a decoded picture's memory. */
const PICTURES_AT_ONCE = 4;

export function adaptPhotoLibrary(bridge: DesktopBridge): PhotoLibrary | undefined {
  if (!offers(bridge, "getRecentPhotos", "openPhoto", "openPhotoSettings")) return undefined;
  const limited = createLimiter(PICTURES_AT_ONCE);
  let reading: Promise<RecentPhotoList> | undefined;

  return {
    recent() {
      // Callers that ask during a read get the same promise. It is cleared on success and on
      // failure alike, so a later call reads afresh and a failed read isn't kept.
      reading ??= bridge
        .getRecentPhotos()
        .then(({ access, photos }) => ({
          access,
          photos: photos.map(({ id, thumbnail }) => ({ id, thumbnail: new Blob([thumbnail], JPEG) })),
        }))
        .finally(() => {
          reading = undefined;
        });
      return reading;
    },
    async open(id, signal) {
      const photo = await limited(() => bridge.openPhoto(id), signal);
      // A null photo falls through `&&` and is returned as null.
      return photo && new File([photo.bytes], photo.filename, JPEG);
    },
    openSettings: () => bridge.openPhotoSettings(),
  };
}

/** A HEIC or HEIF picture as a JPEG, or nothing when it doesn't convert. */
export type ConvertHeif = (file: File, signal: AbortSignal) => Promise<File | undefined>;

const MAX_HEIF_BYTES = 64 * 1024 * 1024;

export function adaptHeifConversion({ convertHeif }: DesktopBridge): ConvertHeif | undefined {
  if (!convertHeif) return undefined;
  const limited = createLimiter(PICTURES_AT_ONCE);
  return async (file, signal) => {
    // Checked before any bytes are read. A file of exactly 67,108,864 bytes still converts; one
    // byte more gives undefined.
    if (file.size === 0 || file.size > MAX_HEIF_BYTES) return undefined;
    // The file is read inside the limited task, so its bytes aren't loaded before the task runs.
    const bytes = await limited(async () => convertHeif(new Uint8Array(await file.arrayBuffer())), signal);
    // Only the last extension goes: "a.b.heic" becomes "a.b.jpg", and a name without a dot just
    // gains ".jpg".
    return bytes ? new File([bytes], `${file.name.replace(/\.[^.]*$/, "")}.jpg`, JPEG) : undefined;
  };
}
