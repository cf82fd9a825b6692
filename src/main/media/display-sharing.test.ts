/*
 * Checks what the page may list and when its choice of a source still holds. The sharing reads
 * sources, access, sign-in and time from one mutable object, so a test can change them before a
 * search or, through its hook, in the middle of one. This matters because the code checks its
 * conditions on both sides of the wait.
 */
import type { DesktopCapturerSource, NativeImage } from "electron";
import { beforeEach, expect, test } from "vitest";
import { createDisplaySharing } from "./display-sharing";

/**
 * Resizing keeps the address, so an icon can be recognised in the listing.
 */
function picture(address = ""): NativeImage {
  const offered: Partial<NativeImage> = {
    isEmpty: () => address === "",
    toDataURL: () => address,
    resize: () => picture(address),
  };
  return offered as NativeImage;
}
const PNG = "data:image/png;base64,";

const source = (id: string, changes: Partial<DesktopCapturerSource> = {}): DesktopCapturerSource => ({
  id,
  name: id,
  display_id: "",
  thumbnail: picture(`${PNG}AAAA`),
  // The runtime has none for screens.
  appIcon: null as unknown as NativeImage,
  ...changes,
});

const system = {
  found: [] as DesktopCapturerSource[],
  access: "granted" as "granted" | "denied",
  binding: undefined as string | undefined,
  now: 0,
  /** Happens while the system looks for sources. */
  meanwhile: () => {},
};
const REQUEST = "a8098c1a-f86e-41da-bd1a-00112444be1e";

// The list is built anew, since tests push to it and pop from it. The object itself stays, as the
// functions below read from it.
beforeEach(() => {
  const found = [source("screen:1:0"), source("window:7:0")];
  Object.assign(system, { found, access: "granted", binding: "first", now: 0, meanwhile: () => {} });
});

const createSharing = () =>
  createDisplaySharing({
    // The hook runs after the checks that precede the search and before those that follow it. What
    // it throws makes the search fail.
    async sources() {
      await null;
      system.meanwhile();
      return system.found;
    },
    access: () => system.access,
    binding: () => system.binding,
    now: () => system.now,
  });

test("the person chooses among the first 80 screens and windows", async () => {
  // These are 1 + 1 + 79 = 81 sources, so the last one is cut. The second has a name one character
  // too long and an empty thumbnail, which is left out.
  system.found = [
    source("screen:1:0"),
    source("window:7:0", {
      name: "x".repeat(301),
      thumbnail: picture(),
      appIcon: picture(`${PNG}BBBB`),
    }),
    ...Array.from({ length: 79 }, (_, index) => source(`window:${index + 8}:0`)),
  ];
  const listing = await createSharing().sources();
  const sources = listing.access === "allowed" ? listing.sources : [];
  expect(sources).toHaveLength(80);
  expect(sources.slice(0, 2)).toEqual([
    { id: "screen:1:0", kind: "screen", name: "screen:1:0", thumbnail: `${PNG}AAAA` },
    { id: "window:7:0", kind: "window", name: "x".repeat(300), appIcon: `${PNG}BBBB` },
  ]);
});

test.each<[string, access: string, change: () => void]>([
  ["nobody is signed in", "unavailable", () => Object.assign(system, { binding: undefined })],
  ["the system denies it", "denied", () => Object.assign(system, { access: "denied" })],
  ["the account changes meanwhile", "unavailable", () => onSearch({ binding: "second" })],
  ["the person denies it meanwhile", "denied", () => onSearch({ access: "denied" })],
  [
    "a picture is too large",
    "unavailable",
    () => system.found.push(source("window:8:0", { thumbnail: picture(PNG + "A".repeat(131_072)) })),
  ],
  [
    "the system fails",
    "unavailable",
    () => {
      system.meanwhile = () => {
        throw new Error("Failed to get sources.");
      };
    },
  ],
])("when %s, the listing is %s", async (_case, access, change) => {
  // The oversized thumbnail has 22 + 131,072 characters. It fails the schema, and so the whole
  // listing becomes unavailable instead of losing one picture.
  change();
  expect(await createSharing().sources()).toEqual({ access });
});

function onSearch(change: Partial<typeof system>): void {
  system.meanwhile = () => void Object.assign(system, change);
}

test("a choice serves one recording, within 15 seconds", async () => {
  const sharing = createSharing();
  const consume = async () => (await sharing.consume(() => true))?.id;
  sharing.prepare("window:7:0", REQUEST);
  // The deadline is 15,000, so this is the last millisecond that counts. Asking whether a choice
  // is prepared doesn't use it up, but consuming does.
  system.now = 14_999;
  expect([sharing.isPrepared(), await consume()]).toEqual([true, "window:7:0"]);
  expect([sharing.isPrepared(), await consume()]).toEqual([false, undefined]);

  sharing.prepare("window:7:0", REQUEST);
  // Prepared at 14,999, the choice ends at 29,999. That is the time now, and the deadline itself
  // is already too late.
  system.now += 15_000;
  expect([sharing.isPrepared(), await consume()]).toEqual([false, undefined]);
});

type Sharing = ReturnType<typeof createSharing>;

test.each<[string, isServed: boolean, act: (sharing: Sharing) => void]>([
  ["its request is taken back", false, (sharing) => sharing.cancel(REQUEST)],
  ["another request is taken back", true, (sharing) => sharing.cancel(crypto.randomUUID())],
  ["the account ends", false, (sharing) => sharing.clear()],
  ["somebody else signs in", false, () => Object.assign(system, { binding: "second" })],
  ["the person denies it", false, () => Object.assign(system, { access: "denied" })],
  ["the window closes", false, () => system.found.pop()],
])(
  "when %s, before or while the source is looked for, the choice still holds: %s",
  async (_case, isServed, act) => {
    // Taken back early, the pending choice is simply gone. During the search it has already been
    // taken out, and only the generation tells: the choice was made at 1, and clearing raises it
    // to 2.
    for (const isEarly of [true, false]) {
      // Both rounds share one test, so the second needs the state that the first may have changed.
      Object.assign(system, { access: "granted", binding: "first", found: [source("window:7:0")] });
      const sharing = createSharing();
      sharing.prepare("window:7:0", REQUEST);
      system.meanwhile = () => {
        if (!isEarly) act(sharing);
      };
      if (isEarly) act(sharing);
      expect((await sharing.consume(() => true)) !== undefined).toBe(isServed);
    }
  },
);

test("a request that may not record uses the choice up", async () => {
  const sharing = createSharing();
  sharing.prepare("window:7:0", REQUEST);
  // The choice is removed before the permission is asked, so a refused request can't leave it for
  // the next.
  expect(await sharing.consume(() => false)).toBeUndefined();
  expect(await sharing.consume(() => true)).toBeUndefined();
  system.access = "denied";
  expect(() => sharing.prepare("window:7:0", REQUEST)).toThrow("Screen capture is unavailable.");
});
