/*
 * Checks which address book photo a recipient gets, from the building of the map by number to the
 * lookup for contacts and people.
 */
import { expect, test } from "vitest";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import { contactPhotoFor, contactPhotoMap } from "./contact-photos";
import { toRecipient } from "./recipient";

/**
 * Two entries share the number ending in 0102; the first one keeps it, so "later" must not turn up
 * for it.
 */
const PHOTOS = contactPhotoMap(
  [
    { phones: ["(555) 010-0102", "555 010 0104 ext. 7"], url: "theo" },
    { phones: ["+1 555 010 0102", "+44 7700 900456"], url: "later" },
  ],
  "US",
);

// Words of the person's name are struck from the search text once each. "15550100102" alone is
// used up by the username, while written twice it leaves one that counts as a number.
test.each([
  ["a contact", { displayName: "Theo", phoneNumber: "+15550100102" }, "", "theo"],
  ["a contact of an extension", { displayName: "Desk", phoneNumber: "+15550100104" }, "", undefined],
  ["a person with that number", { id: "1", username: "theo" }, "Theo 15550100102", "theo"],
  ["a person with a picture", { id: "1", username: "theo", avatarUrl: "own" }, "15550100102", undefined],
  ["a person named like a number", { id: "1", username: "15550100102" }, "15550100102", undefined],
  [
    "a person of that name and number",
    { id: "1", username: "15550100102" },
    "15550100102 15550100102",
    "theo",
  ],
])("%s gets the right photo of the address book", (_who, entry, searchText, photo) => {
  const directory: Pick<PeopleDirectory, "searchText"> = { searchText: () => searchText };
  expect(contactPhotoFor(directory, toRecipient(entry), PHOTOS)).toBe(photo);
});
