import { useEffect, useMemo, useState } from "react";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { paintInitials } from "@/renderer/design/foundation/avatars/initials";
import { SQUARE_CARD_RADIUS } from "@/renderer/foil/foil-cards";
import type { Person } from "@/renderer/platform/people/person";

const PICTURE_PX = 512;
/** A person who opens an invitation doesn't wait longer for their photo. */
const PHOTO_WAIT_MS = 600;

/** A card with the person's photo or initials, as a data URL. Nothing while the photo may still come. */
export function usePersonPicture(person: Person): string | undefined {
  const { id, avatarUrl } = person;
  const [settled, setSettled] = useState<Readonly<{ url: string; photo?: HTMLImageElement }>>();

  useEffect(() => {
    if (!avatarUrl) return;
    const url = avatarUrl;
    let isOpen = true;
    const settle = (photo?: HTMLImageElement) => {
      if (isOpen) setSettled({ url, photo });
      isOpen = false;
    };
    const timer = setTimeout(settle, PHOTO_WAIT_MS);
    void loadPicture(url).then(settle);
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, [avatarUrl]);

  const isWaiting = avatarUrl && settled?.url !== avatarUrl;
  const photo = avatarUrl ? settled?.photo : undefined;
  const name = fullNameOf(person);
  return useMemo(
    () => (isWaiting ? undefined : roundedPictureDataUrl(id, name, photo)),
    [isWaiting, id, name, photo],
  );
}

/** Nothing if it doesn't load, or has nothing to show. */
function loadPicture(url: string): Promise<HTMLImageElement | undefined> {
  const picture = new Image();
  picture.crossOrigin = "anonymous";
  picture.referrerPolicy = "no-referrer";
  picture.src = url;
  return picture.decode().then(
    () => (picture.naturalWidth > 0 ? picture : undefined),
    () => undefined,
  );
}

function roundedPictureDataUrl(id: string, name: string, photo?: HTMLImageElement): string | undefined {
  const canvas = Object.assign(document.createElement("canvas"), { width: PICTURE_PX, height: PICTURE_PX });
  const context = canvas.getContext("2d");
  if (!context) return undefined;
  context.beginPath();
  context.roundRect(0, 0, PICTURE_PX, PICTURE_PX, SQUARE_CARD_RADIUS * PICTURE_PX);
  context.clip();
  if (photo) {
    const { naturalWidth: width, naturalHeight: height } = photo;
    const side = Math.min(width, height);
    const [x, y] = [(width - side) / 2, (height - side) / 2];
    context.drawImage(photo, x, y, side, side, 0, 0, PICTURE_PX, PICTURE_PX);
  } else {
    paintInitials(context, PICTURE_PX, { name, seed: id });
  }
  return canvas.toDataURL();
}
