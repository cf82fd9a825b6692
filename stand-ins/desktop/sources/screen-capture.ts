import { accessTo } from "@/stand-ins/desktop/privacy";
import { askPerson } from "@/stand-ins/desktop/system-sheet";
import { WINDOWS } from "@/stand-ins/desktop/world/windows";
import type { Drawing } from "@/stand-ins/service/chat/pictures";
import { pictureOf } from "./pictures";

/** The client's own module lists the windows, and takes pictures of them. */
export const screenCapture = {
  screenAccess: () => JSON.stringify({ access: accessTo("screen") }),

  /** The system only leads to its settings, where the person may allow it. */
  async requestScreenAccess(): Promise<string> {
    if (accessTo("screen") === "denied") {
      const notice = {
        title: "“Vesk” would like to record this computer’s screen",
        detail: "Grant access to this application in the system’s privacy settings.",
        cancel: "OK",
      };
      await askPerson(notice, new AbortController().signal);
    }
    return screenCapture.screenAccess();
  },

  async captureScreen(app: string, side: number): Promise<string> {
    const access = accessTo("screen");
    if (access !== "allowed") return JSON.stringify({ access, windows: [] });
    const windows = WINDOWS.map(({ app, title }) => ({ app, title }));
    const wanted = app.toLowerCase();
    const window = WINDOWS.find((each) => each.app.toLowerCase().includes(wanted));
    if (!window) return JSON.stringify({ access, windows });
    const data = (await pictureOf(drawWindow(window), side)).toString("base64");
    const filename = `${window.app}.jpg`;
    return JSON.stringify({ access, windows, app: window.app, title: window.title, filename, data });
  },
};

function drawWindow({ title, lines }: (typeof WINDOWS)[number]): Drawing {
  const [width, height] = [1440, 900];
  const buttons = ["#ff5f57", "#febc2e", "#28c840"].map(
    (colour, index) => `<circle cx="${28 + index * 24}" cy="28" r="8" fill="${colour}"/>`,
  );
  const texts = lines.map(
    (line, index) => `<text x="96" y="${180 + index * 72}" font-size="34">${line}</text>`,
  );
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="sans-serif">
  <rect width="${width}" height="${height}" fill="#fff"/>
  <rect width="${width}" height="56" fill="#e8e8eb"/>
  ${buttons.join("")}
  <text x="${width / 2}" y="36" font-size="22" text-anchor="middle" fill="#444">${title}</text>
  ${texts.join("")}
</svg>`;
  return { svg, width, height };
}
