import { privacy, type Source } from "@/stand-ins/desktop/privacy";
import { askPerson } from "@/stand-ins/desktop/system-sheet";

/** The pages of the system's settings that have a list to drag the client onto. */
const LISTS: Readonly<Record<string, { name: string; source: Source }>> = {
  "screen-recording": { name: "Screen Recording", source: "screen" },
  "full-disk-access": { name: "Full Disk Access", source: "messages" },
};

let newestGuide = new AbortController();

/** The client's own module opens the system's settings, and shows the person where to drag the client. */
export const permissionGuide = {
  async permissionGuide(text: string): Promise<string> {
    newestGuide.abort();
    const guide = new AbortController();
    newestGuide = guide;
    const list = LISTS[JSON.parse(text).pane];
    if (!list) return JSON.stringify({ failed: "That page has no list." });
    const card = {
      title: `System Settings: ${list.name}`,
      detail: "Drag Vesk onto the list to allow it.",
      confirm: "Drag Vesk There",
      cancel: "Back",
    };
    const answer = await askPerson(card, guide.signal);
    if (answer === "confirm") {
      privacy.setAccess("allowed", list.source);
      return JSON.stringify({ outcome: "granted" });
    }
    return JSON.stringify({ outcome: "cancelled", reason: guide.signal.aborted ? "replaced" : "back" });
  },
};
