/*
 * Makes eight photos from a list of hues, where the index decides how an id ends, the number in
 * the file name and the picture's shape.
 */
import { type Drawing, landscape } from "@/stand-ins/service/chat/pictures";

type Photo = Readonly<{ id: string; filename: string; drawing: Drawing }>;

/** The photo library, newest first. */
export const PHOTOS: readonly Photo[] = [20, 200, 95, 330, 265, 45, 150, 300].map((hue, index) => {
  // True for indexes 2 and 5, whose hues are 95 and 45.
  const isUpright = index % 3 === 2;
  return {
    id: `${hue}A0C1E-7D52-4B1F-9E3A-0F6C2D8B41${10 + index}/L0/001`,
    filename: `IMG_${2048 - index * 3}.JPG`,
    drawing: isUpright ? landscape(hue, 1800, 2400) : landscape(hue, 2400, 1600),
  };
});
