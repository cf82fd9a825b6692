import { accessTo, requestAccess } from "@/stand-ins/desktop/privacy";
import { PHOTOS } from "@/stand-ins/desktop/world/photos";
import { pictureOf } from "./pictures";

/** How many photos the person has chosen when they let the client see only some. */
const CHOSEN_PHOTOS = 3;

/** The client's own module reads the photo library. */
export const photos = {
  async recentPhotos(count: number, side: number): Promise<string> {
    const access = await requestAccess("photos");
    const recent = reachablePhotos()
      .slice(0, count)
      .map(async ({ id, drawing }) => ({ id, thumbnail: await jpegOf(drawing, side) }));
    return JSON.stringify({ access, photos: await Promise.all(recent) });
  },

  async openPhoto(id: string, side: number): Promise<string> {
    const photo = reachablePhotos().find((each) => each.id === id);
    return JSON.stringify(
      photo ? { filename: photo.filename, data: await jpegOf(photo.drawing, side) } : null,
    );
  },
};

function reachablePhotos() {
  const access = accessTo("photos");
  if (access === "limited") return PHOTOS.slice(0, CHOSEN_PHOTOS);
  return access === "allowed" ? PHOTOS : [];
}

const jpegOf = async (...picture: Parameters<typeof pictureOf>) =>
  (await pictureOf(...picture)).toString("base64");
