/*
 * Builds the update entry of the application menu from the current update state, and reports in a
 * message box what a check came to. A click on the idle item runs `check`, whose outcome
 * `describe` turns into text and buttons and `reportCheck` acts on. A refused build can be retried
 * from its box, which reports again, until the person stops or another outcome comes. The item is
 * a snapshot, so the function has to be called again after the state changes.
 */
import { app, type MenuItemConstructorOptions, type MessageBoxOptions } from "electron";
import { copy } from "@/src/main/localization/copy";
import type { MainWindow } from "@/src/main/windows/main-window";
import { showMessage } from "@/src/main/windows/show-message";
import type { RestartToUpdate } from "./update-restart";
import type { UpdateCheck, Updates } from "./updates";

type Needs = Readonly<{
  displayName: string;
  updates: Pick<Updates, "state" | "check" | "retry">;
  restartToUpdate: RestartToUpdate;
  mainWindow: Pick<MainWindow, "window">;
}>;

/** The application menu's way to a newer version: gives the item as things then stand. */
export function createUpdateItem(needs: Needs): () => MenuItemConstructorOptions {
  const { updates, restartToUpdate } = needs;
  let isChecking = false;

  /** One at a time, until the person has read what came of it. */
  async function check(): Promise<void> {
    if (isChecking) return;
    isChecking = true;
    try {
      await reportCheck(await updates.check(), needs);
    } finally {
      // Runs after a rejected check or box too; otherwise the item would ignore clicks for the
      // rest of the run.
      isChecking = false;
    }
  }

  return () => {
    switch (updates.state().status) {
      case "ready":
        return { label: copy["update.restart_to_update"], click: () => void restartToUpdate() };
      case "downloading":
        return { label: copy["update.downloading"], enabled: false };
      case "idle":
        return { label: copy["update.check"], click: () => void check() };
    }
  };
}

/**
 * Positions in the `buttons` array that `choice` builds, so the order there must match.
 */
const ACT = 0;
const LATER = 1;

async function reportCheck(check: UpdateCheck, needs: Needs): Promise<void> {
  const { displayName, updates, restartToUpdate, mainWindow } = needs;
  // `noLink` keeps Windows from showing the buttons as large command links.
  const message = { noLink: true, ...describe(check, displayName) };
  const { response } = await showMessage(mainWindow.window(), message);
  // Boxes without a choice can answer 0 as well, so the status is still compared below, and those
  // outcomes match neither line.
  if (response !== ACT) return;
  if (check.status === "ready") await restartToUpdate();
  // Awaited, so `isChecking` stays set through all the retries and their boxes.
  if (check.status === "refused") await reportCheck(await updates.retry(), needs);
}

function describe(check: UpdateCheck, displayName: string): MessageBoxOptions {
  const name = { app: displayName };
  // `cancelId` makes closing the box without a choice count as "Later".
  const choice = (action: string) => ({
    buttons: [action, copy["update.later"]],
    defaultId: ACT,
    cancelId: LATER,
  });
  switch (check.status) {
    case "ready":
      return {
        message: copy["update.ready.title"](name),
        detail: copy["update.ready.detail"]({ version: check.version }),
        ...choice(copy["update.restart"]),
      };
    case "downloading":
      return {
        message: copy["update.in_progress.title"](name),
        detail: copy["update.in_progress.detail"](name),
      };
    case "refused":
      return {
        message: copy["update.refused.title"]({ ...name, version: check.version }),
        detail: copy["update.refused.detail"](name),
        ...choice(copy["update.try_again"]),
      };
    case "failed":
      return { message: copy["update.failed.title"](name), detail: copy["update.failed.detail"] };
    case "up-to-date":
      return {
        message: copy["update.up_to_date.title"](name),
        detail: copy["update.up_to_date.detail"]({ version: app.getVersion() }),
      };
  }
}
