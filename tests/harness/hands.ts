import { execFile, spawn } from "node:child_process";
import { once } from "node:events";
import type { Readable, Writable } from "node:stream";
import { isDeepStrictEqual, promisify } from "node:util";
import { chromium, type Locator } from "playwright-core";
import { inject, onTestFinished, type TestContext } from "vitest";
import { HANDS, hasHands } from "@/scripts/browser.mjs";
import { type ClientOnService, startSignedIn } from "./signed-in";
import { until } from "./until";

/**
 * A real mouse and a real keyboard. The driver, by which all other tests press, has no wheel that runs out, no pointer that
 * comes from somewhere, and no window without the focus.
 */
export type Hands = Readonly<{
  /** Moves the pointer there, over all that lies between, whatever covers the target. */
  glide(target: Locator): Promise<void>;
  /** Presses where the pointer is, or goes to the target as soon as that can be pressed. */
  press(target?: Locator, button?: "left" | "right"): Promise<void>;
  /** As quickly as many press everything, however slow the machine is. */
  pressTwice(target: Locator): Promise<void>;
  /** By so many notches, down or, if negative, up. What it turns moves on for a while. */
  wheel(notches: number): Promise<void>;
  /** Letter by letter, for whatever has the focus. */
  type(text: string): Promise<void>;
  /** By its name on the display, as "Return", or "super+k" for ⌘K. */
  key(name: string): Promise<void>;
  /** Another application comes to the front and covers the display. Answers the field that it has for texts. */
  openOther(): Promise<Locator>;
}>;

/** `startSignedIn` on a display of its own, which ends with the test, too. Where there can be none, the test is skipped. */
export async function startWithHands(
  { skip }: Pick<TestContext, "skip">,
  prepare?: Parameters<typeof startSignedIn>[1],
): Promise<ClientOnService & Readonly<{ hands: Hands }>> {
  skip(!hasHands(), `It needs ${HANDS.join(", ")}`);
  const display = await openDisplay();
  const environment = { DISPLAY: display, VESK_BROWSER: inject("usualBrowser") };
  const parameters = [ON_DISPLAY, "--use-fake-device-for-media-stream"];
  const client = await startSignedIn({ environment, parameters }, prepare);
  // The driver has each page believe that it has the focus, whatever is in front.
  const session = await client.page.context().newCDPSession(client.page);
  await session.send("Emulation.setFocusEmulationEnabled", { enabled: false });
  return { ...client, hands: handsOn(display) };
}

const WIDTH = 1440;
const HEIGHT = 900;

/** A browser would otherwise choose the person's own, where that is of a newer kind. */
const ON_DISPLAY = "--ozone-platform=x11";

/** Answers its name, which no other display has. */
async function openDisplay(): Promise<string> {
  // Both programs end as this process lets go of the shell's input, even by a crash or with its terminal. Without -noreset,
  // the end of the first question below would throw openbox out, too, and without -r a busy machine would hold keys for so
  // long that they repeat.
  const script = `trap "" HUP; Xvfb -displayfd 3 -noreset -r -screen 0 ${WIDTH}x${HEIGHT}x24 & server=$!; exec 3>&-
    read DISPLAY; export DISPLAY; openbox & read _
    kill $server; wait`;
  const shell = spawn("/bin/sh", ["-c", script], { stdio: ["pipe", "ignore", "ignore", "pipe"] });
  const [input, , , numbers] = shell.stdio as unknown as [Writable, null, null, Readable];
  const ended = once(shell, "exit");
  onTestFinished(async () => {
    input.end();
    await ended;
  });

  const [number] = await Promise.race([once(numbers, "data"), once(numbers, "end")]);
  if (!number) throw new Error("Xvfb opened no display");
  const name = `:${String(number).trim()}`;
  input.write(`${name}\n`);
  // Only openbox counts desktops, and a window that is there before it gets no focus.
  await untilAble(name, "get_desktop");
  return name;
}

function handsOn(display: string): Hands {
  let pointer = { x: WIDTH / 2, y: HEIGHT / 2 };

  async function glide(target: Locator): Promise<void> {
    let place = await placeOf(target);
    // Its window can move meanwhile.
    while (!isDeepStrictEqual(place, pointer)) {
      const { x, y } = pointer;
      const moves = WAY.flatMap((part) => {
        const at = [x + (place.x - x) * part, y + (place.y - y) * part];
        return ["mousemove", ...at.map(Math.round), "sleep", 0.01];
      });
      await act(display, ...moves);
      pointer = place;
      place = await placeOf(target);
    }
  }

  async function reach(target: Locator): Promise<void> {
    await target.hover({ trial: true });
    await glide(target);
  }

  const pressOf = (button: number) => ["mousedown", button, "sleep", 0.07, "mouseup", button];

  return {
    glide,
    async press(target, button = "left") {
      if (target) await reach(target);
      await act(display, ...pressOf(button === "left" ? 1 : 3));
    },
    async pressTwice(target) {
      await reach(target);
      await act(display, ...pressOf(1), "sleep", 0.1, ...pressOf(1));
    },
    wheel: (notches) =>
      act(display, "click", "--repeat", Math.abs(notches), "--delay", 40, notches > 0 ? 5 : 4),
    type: (text) => act(display, "type", "--delay", 40, "--", text),
    key: (name) => act(display, "key", name),
    async openOther() {
      const browser = await chromium.launch({
        executablePath: inject("usualBrowser"),
        headless: false,
        args: [ON_DISPLAY, "--window-position=0,0", `--window-size=${WIDTH},${HEIGHT}`],
        env: { ...process.env, DISPLAY: display },
      });
      onTestFinished(() => browser.close());
      const page = await browser.newPage({ viewport: null });
      await page.setContent("<title>Another application</title><textarea></textarea>");
      const search = ["search", "--onlyvisible", "--name", "Another application"];
      await untilAble(display, ...search, "windowactivate", "--sync");
      return page.locator("textarea");
    },
  };
}

/** The parts of its way after which the pointer is seen. */
const WAY = Array.from({ length: 12 }, (_, index) => (index + 1) / 12);

async function act(display: string, ...words: readonly (string | number)[]): Promise<void> {
  await promisify(execFile)("xdotool", words.map(String), { env: { ...process.env, DISPLAY: display } });
}

/** For what fails until its window is there, or while another one goes. */
const untilAble = (...order: Parameters<typeof act>) =>
  until(() =>
    act(...order).then(
      () => true,
      () => false,
    ),
  );

/** On the display, and not in the target's very middle, which no hand meets. */
function placeOf(target: Locator): Promise<Readonly<{ x: number; y: number }>> {
  return target.evaluate((element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const { screenX, screenY, outerHeight, innerHeight } = element.ownerDocument.defaultView ?? window;
    const top = screenY + outerHeight - innerHeight;
    return { x: Math.round(screenX + x + width * 0.4), y: Math.round(top + y + height * 0.4) };
  });
}
