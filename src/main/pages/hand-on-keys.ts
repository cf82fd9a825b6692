import type { Input, WebContents } from "electron";
import type { ClaimedKeys } from "@/packages/desktop-contract/window";
import { parseChord } from "@/packages/shortcuts/chord";
import { chordsPressed } from "@/packages/shortcuts/press";
import { runInPage } from "./run-in-page";

/** A page that hangs never hears of a press. */
const TELLING_MS = 1000;

/**
 * Gives the workspace's page the keys that it claims and that the person presses where it doesn't hear them. What has the
 * focus there gets none of them, and can't make any up. `pageFor` has no answer while the page hears for itself.
 */
export function handOnKeys(
  contents: WebContents,
  workspace: Readonly<{ claimed(): readonly ClaimedKeys[] }>,
  pageFor: (claim: ClaimedKeys) => WebContents | undefined,
): void {
  contents.on("before-input-event", (event, input) => {
    if (input.type !== "keyDown" || input.isComposing) return;
    const claim = findClaim(input, workspace.claimed());
    const page = claim && pageFor(claim);
    if (!page) return;
    event.preventDefault();
    // Held down, it goes on in the page that it has led to, and otherwise does nothing more.
    if (input.isAutoRepeat) return;
    if (claim.leadsOut) page.focus();
    pressInPage(page, input);
  });
}

/** Lets a page hear a key as if it had been pressed there. It comes up at once, or the page would take the modifiers for held. */
export function pressInPage(page: WebContents, { key, code, control, alt, shift, meta }: Input): void {
  const press = { key, code, ctrlKey: control, altKey: alt, shiftKey: shift, metaKey: meta };
  const event = JSON.stringify({ ...press, bubbles: true, cancelable: true });
  const script = `(document.activeElement ?? document).dispatchEvent(new KeyboardEvent("keydown", ${event}));
    document.dispatchEvent(new KeyboardEvent("keyup", ${JSON.stringify({ key, code, bubbles: true })}));`;
  void runInPage(page, script, TELLING_MS);
}

function findClaim(input: Input, claimed: readonly ClaimedKeys[]): ClaimedKeys | undefined {
  const system = process.platform === "darwin" ? "mac" : "windows";
  const { key, code, control, alt, shift, meta } = input;
  // Most are letters that somebody types.
  if (!control && !alt && !meta && key.length === 1) return undefined;
  const press = {
    ...{ key, code, ctrlKey: control, altKey: alt, shiftKey: shift, metaKey: meta },
    // The runtime doesn't tell AltGr from the two keys that Windows reports for it. It writes another character.
    getModifierState: () => control && alt && code !== `Key${key.toUpperCase()}`,
  };
  const chords = claimed.flatMap((claim) => {
    const chord = parseChord(claim.chord, system);
    return chord ? { claim, chord } : [];
  });
  return chordsPressed(press, chords, system)[0]?.claim;
}
