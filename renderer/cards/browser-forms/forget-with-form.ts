import { delay, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { BrowserFormNeeds } from "./browser-form-model";
import { BrowserFormError } from "./browser-forms-api";

const LOOK_EVERY_MS = 10 * 60_000;

const followed = new WeakSet<BrowserFormNeeds["unsaved"]>();

/**
 * Forms mostly end while their card isn't drawn. What was typed can't be sent any more then: it may be a password, and the
 * client would ask about it before each end, and put off its updates.
 */
export function forgetWithForm({ forms, form, threadId, unsaved }: BrowserFormNeeds): void {
  if (followed.has(unsaved)) return;
  followed.add(unsaved);
  let isLooking = false;
  const isTyped = () => unsaved.getSnapshot() !== undefined;

  async function follow(): Promise<void> {
    if (isLooking) return;
    isLooking = true;
    while (isTyped()) {
      await delay(LOOK_EVERY_MS, NEVER_ABORTED);
      if (isTyped() && (await hasEnded())) unsaved.set(undefined);
    }
    isLooking = false;
  }

  async function hasEnded(): Promise<boolean> {
    try {
      return !(await forms.read(form, threadId, NEVER_ABORTED)).isActive;
    } catch (error) {
      return error instanceof BrowserFormError && error.kind === "gone";
    }
  }

  unsaved.subscribe(follow);
  void follow();
}
