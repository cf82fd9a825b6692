import { useMemo } from "react";
import type { ContactPhoto, DeviceSources } from "@/renderer/device/device-sources";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import { normalizeContactPhone } from "@/renderer/platform/people/phone-numbers";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import type { Recipient } from "./recipient";
import { searchTokens } from "./search-people";

/** The pictures of this computer's address book, by number: E.164 without the "+". */
export type ContactPhotos = ReadonlyMap<string, string>;

const NONE: readonly ContactPhoto[] = [];

/** `region` is where the address book's numbers are dialled from. */
export function useContactPhotos(
  sources: Pick<DeviceSources, "subscribe" | "getContactPhotos"> | undefined,
  region: string | undefined,
): ContactPhotos {
  const store = sources && { subscribe: sources.subscribe, getSnapshot: sources.getContactPhotos };
  const photos = useOptionalStore(store) ?? NONE;
  return useMemo(() => contactPhotoMap(photos, region), [photos, region]);
}

export function contactPhotoMap(photos: readonly ContactPhoto[], region: string | undefined): ContactPhotos {
  const map = new Map<string, string>();
  for (const { phones, url } of photos) {
    for (const phone of phones) {
      const number = normalizeContactPhone(phone, region)?.slice(1);
      if (number && !map.has(number)) map.set(number, url);
    }
  }
  return map;
}

/** A person without a picture of their own has the one of a number by which the service lets them be found. */
export function contactPhotoFor(
  directory: Pick<PeopleDirectory, "searchText"> | undefined,
  recipient: Recipient,
  photos: ContactPhotos,
): string | undefined {
  if (recipient.kind === "contact") return photos.get(recipient.contact.phoneNumber.slice(1));
  const { person } = recipient;
  if (!directory || person.avatarUrl || photos.size === 0) return undefined;
  const words = searchTokens(directory.searchText(person));
  // Digits in a name are no number.
  for (const word of searchTokens(`${person.username} ${person.displayName ?? ""}`)) {
    const place = words.indexOf(word);
    if (place >= 0) words.splice(place, 1);
  }
  return words.map((word) => photos.get(word)).find(Boolean);
}
