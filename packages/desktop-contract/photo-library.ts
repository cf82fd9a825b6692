import * as z from "zod/mini";
import { invokeOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";
import {
  bytesSchema,
  listSchema,
  patternSchema,
  pictureSchema,
  recordSchema,
  textSchema,
  type ValueOf,
} from "./value-schemas";

/** The photo library's own name for a photo. */
const photoIdSchema = patternSchema(/^[\w/-]{1,256}$/);

/** "limited" reaches only the photos that the person chose. */
const photoAccessSchema = z.enum(["undetermined", "allowed", "limited", "denied"]);
export type PhotoAccess = z.infer<typeof photoAccessSchema>;

export const recentPhotosSchema = recordSchema(() => ({
  access: photoAccessSchema,
  photos: listSchema(z.strictObject({ id: photoIdSchema, thumbnail: bytesSchema(1, 262_144) }), 24),
}));
export type RecentPhotos = ValueOf<typeof recentPhotosSchema>;

/** The longest side, in pixels, of a photo that the host answers: the composer prepares it again for sending. */
export const photoOpenSide = 2048;

/** Null when the photo is gone or can't be read. */
export const openedPhotoSchema = z.nullable(
  recordSchema(() => ({ filename: textSchema(1, 255), bytes: pictureSchema })),
);
export type OpenedPhoto = ValueOf<typeof openedPhotoSchema>;

const convertedHeifSchema = z.nullable(pictureSchema);

export const photoLibraryOperations = {
  getRecentPhotos: invokeOp({
    channel: "duvo:recent-photos",
    access: "main",
    capability: "photo-library",
    input: emptyRequestSchema,
    output: recentPhotosSchema,
  }),
  openPhoto: invokeOp({
    channel: "duvo:photo-open",
    access: "main",
    capability: "photo-library",
    input: z.tuple([photoIdSchema]),
    output: openedPhotoSchema,
  }),
  openPhotoSettings: invokeOp({
    channel: "duvo:photo-settings",
    access: "main",
    capability: "photo-library",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** A HEIC or HEIF picture as a JPEG, or null when it can't be converted. */
  convertHeif: invokeOp({
    channel: "duvo:heif-conversion",
    access: "main",
    capability: "heif-conversion",
    input: z.tuple([bytesSchema(1, 64 * 1024 * 1024)]),
    output: convertedHeifSchema,
  }),
};
