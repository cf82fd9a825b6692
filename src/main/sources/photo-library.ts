/*
 * Gets thumbnails of recent photos, and single photos by id, from the native part. Each answer
 * passes two schemas: the one below reads the native form and decodes its base64 data, then the
 * contract's schema checks what the caller gets.
 */
import * as z from "zod/mini";
import {
  type OpenedPhoto,
  openedPhotoSchema,
  photoOpenSide,
  type RecentPhotos,
  recentPhotosSchema,
} from "@/packages/desktop-contract/photo-library";
import type { NativePart } from "@/src/main/native/native-module";
import { readAnswer } from "@/src/main/native/read-answer";
import { decodeBase64 } from "./decode-base64";

export type PhotoLibrary = Readonly<{
  recent(): Promise<RecentPhotos>;
  open(id: string): Promise<OpenedPhoto>;
}>;

const RECENT_PHOTOS = 24;
const THUMBNAIL_SIDE = 224;
const REFUSAL = "Photos did not answer";

export function createPhotoLibrary(native: NativePart<"photos">): PhotoLibrary {
  return {
    async recent() {
      const answer = await native.recentPhotos(RECENT_PHOTOS, THUMBNAIL_SIDE);
      return recentPhotosSchema.parse(readAnswer(REFUSAL, recentAnswerSchema, answer));
    },
    async open(id) {
      const photo = readAnswer(REFUSAL, openAnswerSchema, await native.openPhoto(id, photoOpenSide));
      // A null answer stays null and goes to the contract's schema as such; otherwise `data` is
      // renamed to `bytes`.
      return openedPhotoSchema.parse(photo && { filename: photo.filename, bytes: photo.data });
    },
  };
}

/**
 * Declared after its users, which works because they read it only when a method runs, once the
 * module has loaded.
 */
const dataSchema = z.pipe(z.string(), z.transform(decodeBase64));
const recentAnswerSchema = z.object({
  access: z.string(),
  photos: z.array(z.object({ id: z.string(), thumbnail: dataSchema })),
});
const openAnswerSchema = z.nullable(z.object({ filename: z.string(), data: dataSchema }));
