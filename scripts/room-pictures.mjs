// Takes pictures of a drawn room, to look at them: node scripts/room-pictures.mjs ROOM [SHOT …] [--full] [--rate=60] [--out=FOLDER]
// A shot is one of the names below or in room-moments.mjs, or what the address of /dev/rooms says, such as
// "people=3&speakers=1&at=4". Without any, all are taken. They have half the pixels unless --full is given.
// A call plays 60 frames a second. The scene before a picture has 20, which is quicker, unless --rate says more.
// In the city, "look=37.7952,-122.4028,4" has the picture taken over that place, at that zoom.
import { mkdirSync } from "node:fs";
import { join, resolve } from "node:path";
import { parseArgs } from "node:util";
import { chromium } from "playwright-core";
import { createServer } from "vite";
import { findBrowser } from "./browser.mjs";
import { gesturesTo } from "./city-look.mjs";
import { ROOM_MOMENTS } from "./room-moments.mjs";
import { ROOT, runScript, SetupError } from "./setup.mjs";

/** @type {Record<string, string>} */
const SHOTS = {
  "people-1": "people=1",
  "people-5": "people=5",
  "people-12": "people=12",
  "people-24": "people=24",
  narrow: "size=480x800",
  wide: "size=2200x900",
  speaker: "speakers=1",
  hand: "hands=1",
  reaction: "reactions=1@3.5",
  "assistant-idle": "people=2&assistant=idle",
  "assistant-speaking": "people=2&assistant=speaking",
  "assistant-working": "people=2&assistant=working",
  "assistant-silenced": "people=2&assistant=silenced",
  "minute-0": "talked=0&at=0.5",
  "minute-30": "talked=30&minute=30",
  "minute-60": "talked=60&minute=60",
  reduced: "motion=reduced&speakers=1",
  strip: "speakers=1@1&at=0.5&strip=0.25",
};

/** The first page also waits for its scripts to be built. */
const SLOWEST_MS = 300_000;

/** Without a card, Chromium draws on the processor. */
const SOFTWARE = ["--use-angle=swiftshader", "--enable-unsafe-swiftshader"];

await runScript(async () => {
  const { positionals, values } = parseArgs({
    allowPositionals: true,
    options: {
      full: { type: "boolean" },
      rate: { type: "string", default: "20" },
      out: { type: "string", default: "dist/room-pictures" },
    },
  });
  const [room, ...wanted] = positionals;
  if (!room) throw new SetupError("Name the room, such as “globe”.");
  const shots = { ...SHOTS, ...ROOM_MOMENTS[room] };
  const chosen = (wanted.length > 0 ? wanted : Object.keys(shots)).map((shot, index) => {
    const query = shot.includes("=") ? shot : shots[shot];
    if (!query)
      throw new SetupError(`There is no shot “${shot}”. There are: ${Object.keys(shots).join(", ")}.`);
    return { name: shot.includes("=") ? `own-${index + 1}` : shot, query };
  });
  const folder = resolve(ROOT, values.out, room);
  mkdirSync(folder, { recursive: true });

  const pages = await createServer({
    configFile: `${ROOT}vite.config.ts`,
    mode: "development",
    logLevel: "error",
    // Several rooms can be looked at beside each other.
    cacheDir: `${ROOT}node_modules/.vite-room-${room}`,
    server: { host: "127.0.0.1", port: 0, hmr: false, watch: null },
  });
  await pages.listen();
  const browser = await chromium.launch({ executablePath: findBrowser(), args: SOFTWARE });
  try {
    for (const { name, query } of chosen) {
      const parameters = new URLSearchParams({
        room,
        controls: "none",
        at: "4",
        rate: values.rate,
        ...Object.fromEntries(new URLSearchParams(query)),
      });
      const [width = 1280, height = 800] = (parameters.get("size") ?? "")
        .split("x")
        .filter(Boolean)
        .map(Number);
      const place = parameters.get("look");
      if (place) {
        parameters.delete("look");
        parameters.set("pointer", gesturesTo(place, { width, height, at: Number(parameters.get("at")) }));
      }
      const page = await browser.newPage({
        viewport: { width, height },
        deviceScaleFactor: values.full ? 1 : 0.5,
      });
      page.setDefaultTimeout(SLOWEST_MS);
      await page.goto(`${pages.resolvedUrls?.local[0]}dev/rooms?${parameters}`);
      const stage = page.locator("main:is([data-state=drawn], [data-state=failed])");
      await stage.waitFor();
      const fault = await page.getByRole("alert").allTextContents();
      const path = join(folder, `${name}.png`);
      const picture = parameters.has("strip") && fault.length === 0 ? stage.locator("canvas").last() : stage;
      await picture.screenshot({ path, animations: "disabled" });
      console.log([path, ...fault].join("\n"));
      await page.close();
    }
  } finally {
    await browser.close();
    await pages.close();
  }
});
