/*
 * Tells whether the screen may be seen, leads the person to the settings if not, and gives out
 * pictures of the windows in WINDOWS. These are drawn by drawWindow() and turned into JPEG by
 * pictureOf().
 */
import { accessTo, refuseScreen } from "@/stand-ins/desktop/privacy";
import { askPerson } from "@/stand-ins/desktop/system-sheet";
import { WINDOWS } from "@/stand-ins/desktop/world/windows";
import { drawWindow } from "./desktop-drawings";
import { pictureOf } from "./pictures";

/** The client's own module lists the windows, and takes pictures of them. */
export const screenCapture = {
  screenAccess: () => JSON.stringify({ access: accessTo("screen") }),

  /** The system only leads to its settings, where the person may allow it. */
  async requestScreenAccess(): Promise<string> {
    if (accessTo("screen") === "denied") {
      refuseScreen();
      const notice = {
        title: "“Vesk” would like to record this computer’s screen",
        detail: "Grant access to this application in the system’s privacy settings.",
        cancel: "OK",
      };
      // Nobody keeps this controller, so the notice can't be withdrawn from here.
      await askPerson(notice, new AbortController().signal);
    }
    // Access is looked up afresh, as it may have changed while the notice was open.
    return screenCapture.screenAccess();
  },

  async captureScreen(app: string, side: number): Promise<string> {
    const access = accessTo("screen");
    if (access !== "allowed") return JSON.stringify({ access, windows: [] });
    const windows = WINDOWS.map(({ app, title }) => ({ app, title }));
    const wanted = app.toLowerCase();
    // Part of the name is enough, in either case, and the first match wins; an empty name takes
    // the first window. Without a match only the list goes back.
    const window = WINDOWS.find((each) => each.app.toLowerCase().includes(wanted));
    if (!window) return JSON.stringify({ access, windows });
    const data = (await pictureOf(drawWindow(window), side)).toString("base64");
    const filename = `${window.app}.jpg`;
    return JSON.stringify({ access, windows, app: window.app, title: window.title, filename, data });
  },
};
