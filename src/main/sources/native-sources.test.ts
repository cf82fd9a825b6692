import { expect, test, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { createContacts } from "./contacts";
import { createDeviceLocation } from "./device-location";
import { createPhotoLibrary } from "./photo-library";
import { createScreen } from "./screen";
import { createTextDetection } from "./text-detection";

const toBase64 = (text: string) => Buffer.from(text).toString("base64");

test("a capture keeps the first windows, and has a picture only when one was taken", async () => {
  // There are more windows than are kept, and their titles run from 300 to 339 characters, so both
  // the count and the title length get cut.
  const windows = Array.from({ length: 40 }, (_, index) => ({
    app: "Notes",
    title: "é".repeat(300 + index),
  }));
  const taken = { filename: "Notes.jpeg", data: toBase64("jpeg"), app: "Notes" };
  // The mock reads this variable when it is called, so a later assignment changes the next answer.
  let answer: object = { access: "allowed", windows, ...taken };
  const captureScreen = vi.fn(() => JSON.stringify(answer));
  const screen = createScreen({ screenAccess: () => "", requestScreenAccess: () => "", captureScreen });

  const shown = windows.slice(0, 30).map(({ app, title }) => ({ app, title: title.slice(0, 300) }));
  const picture = {
    filename: "Notes.jpeg",
    bytes: new Uint8Array(Buffer.from("jpeg")),
    app: "Notes",
    title: "",
  };
  expect(await screen.capture(null)).toEqual({ access: "allowed", windows: shown, picture });
  // No chosen app is passed to the native side as an empty string, along with the longest side for
  // the picture.
  expect(captureScreen).toHaveBeenCalledWith("", 2048);
  // JSON.stringify leaves out an undefined field, so the answer has a filename but no data, and
  // that counts as no picture.
  answer = { access: "allowed", windows, ...taken, data: undefined };
  expect(await screen.capture("Notes")).toEqual({ access: "allowed", windows: shown, picture: null });
  answer = { failed: "It was minimised." };
  await expect(screen.capture("Notes")).rejects.toThrow("The window was not captured: It was minimised.");
});

const FIX = { latitude: 38.7, longitude: -9.1, accuracy: 5, capturedAt: 1000 };

// The padded name is 121 characters once trimmed. Cut to 120 it ends on a space, and the second
// trim leaves 119. Refused values become undefined, which toEqual treats like a missing field.
test.each<[name: string, given: object, kept: object]>([
  ["spaces for a name", { locality: "  " }, {}],
  ["a number for a name", { subLocality: 7 }, {}],
  ["a padded name", { thoroughfare: ` ${"a".repeat(119)} b` }, { thoroughfare: "a".repeat(119) }],
  ["a small country code", { countryCode: "pt " }, { countryCode: "PT" }],
  ["a long country code", { countryCode: "PRT" }, {}],
  ["odd numbers", { accuracy: -1, capturedAt: 1000.6 }, { accuracy: 0, capturedAt: 1001 }],
])("a location with %s loses nothing else", async (_name, given, kept) => {
  const answer = { access: "allowed", reducedAccuracy: false, fix: { ...FIX, ...given } };
  const locationFix = vi.fn(() => JSON.stringify(answer));
  const { read } = createDeviceLocation({ locationAccess: () => "", locationFix });
  expect(await read()).toEqual({ ...answer, fix: { ...FIX, ...kept } });
  // The native side is given the time it may take for a fix.
  expect(locationFix).toHaveBeenCalledWith(10_000);
});

test("an odd card or picture costs the address book nothing else", async () => {
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "warning" });
  const ada = { id: "1", given_name: "Ada", phones: [], emails: [], addresses: [], birthday: "12-10" };
  const picture = { phones: ["+351 210 000 000"], thumbnail: toBase64("jpeg") };
  // The second card differs from the first in its birthday alone, so that must be what the
  // contract refuses.
  const book = { access: "allowed", contacts: [ada, { ...ada, birthday: "1815-9-10" }], truncated: false };
  const native = {
    contactsAccess: () => JSON.stringify({ access: "allowed" }),
    contactsRead: () => JSON.stringify(book),
    observeContacts: () => {},
  };
  const contactsPhotos = () =>
    JSON.stringify({ access: "allowed", photos: [picture, { ...picture, phones: [] }] });

  expect(await createContacts(native).read()).toEqual({ ...book, contacts: [ada] });
  expect(write.mock.lastCall?.[0]).toMatchObject({ metadata: { count: 1 } });
  // This native part has no contactsPhotos, so the list is empty, though access is still reported.
  expect(await createContacts(native).photos()).toEqual({ access: "allowed", photos: [] });
  // A picture without a phone number is refused, and the other one stays.
  expect((await createContacts({ ...native, contactsPhotos }).photos()).photos).toEqual([picture]);
  configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
});

test("a run of text that is too long costs no other, and no list means no runs", async () => {
  const flight = { kind: "flight", text: "TP 1234" };
  // 122 runs, of which one is too long. Exactly 100 flights come back, so the long one is dropped
  // before the count is cut; the other way round 99 would be left.
  const runs = [flight, { kind: "address", text: "a".repeat(600) }, ...Array(120).fill(flight)];
  const detect = (answer: unknown) =>
    createTextDetection({ detectText: () => JSON.stringify(answer) }).detect("text");
  expect(await detect(runs)).toEqual(Array(100).fill(flight));
  // An answer that isn't a list gives no runs instead of an error.
  expect(await detect({ failed: "Busy" })).toEqual([]);
});

test("photos come as bytes of their own, and one that is gone as nothing", async () => {
  const openPhoto = vi.fn(() => "null");
  const photos = [{ id: "A/L0/001", thumbnail: toBase64("jpeg") }];
  const library = createPhotoLibrary({
    // The one photo is returned as long as `side` exceeds `count` by no more than 200.
    recentPhotos: (count, side) =>
      JSON.stringify({ access: "limited", photos: photos.slice(0, count - side + 201) }),
    openPhoto,
  });
  const recent = await library.recent();
  // "jpeg" is 4 bytes. Node places small decoded buffers in a larger shared pool, so a longer
  // buffer here would mean that the bytes weren't copied out of it.
  expect(recent.photos[0]?.thumbnail.buffer.byteLength).toBe(4);
  // The native "null" stands for a photo that is gone, and it must come through as null rather
  // than as a failure.
  expect(await library.open("A/L0/001")).toBeNull();
  expect(openPhoto).toHaveBeenCalledWith("A/L0/001", 2048);
});
