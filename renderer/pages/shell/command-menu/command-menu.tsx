/*
 * Holds the state of the command menu and opens it by shortcut. The dialog's code is loaded on
 * demand. Until it is there, a hidden field takes the typing, and because the query and an early
 * Enter are kept here, the dialog carries on from both. A picked row comes back to `pick`, which
 * closes the menu before running it, and a question goes to the assistant's chat through
 * `askVesk`.
 */
import { useRouteContext } from "@tanstack/react-router";
import { type ChangeEvent, type KeyboardEvent, useEffect, useLayoutEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { createLogger } from "@/packages/log/logger";
import { isEscape } from "@/renderer/design/composites/events/escape-key";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import type { CommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import {
  openAssistantChatWithPrefill,
  useComposerPrefill,
} from "@/renderer/pages/window-context/panes/composer-prefill";
import {
  useOpenThreadId,
  useWorkspaceNavigation,
} from "@/renderer/pages/window-context/use-workspace-navigation";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import type { ResultRow } from "./result-row";

const log = createLogger("commands");
const menuDialog = onDemand(() => import("./command-menu-dialog"));

/** The window's palette: finds chats, messages and commands, and asks the assistant. */
export function CommandMenu({ commands }: Readonly<{ commands: CommandRegistry }>) {
  const { session, host } = useRouteContext({ from: "/_account" });
  const { openThread, threadOpener } = useWorkspaceNavigation();
  const openThreadId = useOpenThreadId();
  const prefill = useComposerPrefill();
  const tellUnseen = useUnseenFailure();
  const [open, setOpen] = useState(false);
  const [query, setQuery] = useState("");
  // Set by Enter in the hidden field, and kept until the text changes or the dialog has closed.
  const [picksFirst, setPicksFirst] = useState(false);

  // Fetching begins once the page has come to rest, so that it doesn't compete with startup and
  // the first opening seldom has to wait.
  useEffect(() => void whenPageRests().then(menuDialog.fetchAhead), []);
  const loaded = useOpenedOnDemand(menuDialog, open, () => setOpen(false));
  // The same chord opens and closes, depending on `open` as of the last render.
  useCommandShortcuts([commandEntry(useCommandChords(), "command-menu", () => changeOpen(!open))]);

  // Only opening clears the query. On closing, the text stays until `onClosed`, so the rows don't
  // change in a dialog that is still on its way out.
  function changeOpen(opens: boolean): void {
    if (opens) changeQuery("");
    setOpen(opens);
  }

  // New text takes back an early Enter: after "se", Enter and "t", nothing is picked until Enter
  // is pressed again, as the first row may now be another.
  function changeQuery(text: string): void {
    setQuery(text);
    setPicksFirst(false);
  }

  function pick(row: ResultRow): void {
    // Closes the menu in the DOM before anything else runs. An ordinary state update would still
    // leave it open on the next line.
    flushSync(() => setOpen(false));
    if (row.opensChat) row.run();
    // Once the focus is back where the command is meant. While the menu had it, none would run.
    else requestAnimationFrame(() => flushSync(row.run));
  }

  async function askVesk(text: string, workspaceId: string | undefined): Promise<void> {
    const { threads } = session.chat;
    // `using` disposes of the opener when the function ends, whether the chat was opened or an
    // error was caught.
    using openThread = threadOpener();
    try {
      await openAssistantChatWithPrefill({ threads, prefill, openThread, workspaceId }, text, session.signal);
    } catch (error) {
      log.warning("Could not put a question to the assistant", { error });
      // Hands back what was typed, since the menu that held the text is closed by now.
      tellUnseen({ typed: text, hasNoPlace: true, error });
    }
  }

  // Nothing is drawn while the menu is closed, so the hidden field takes the focus only after the
  // menu was asked for.
  if (!loaded)
    return (
      open && (
        <WaitingQuery
          value={query}
          onChange={changeQuery}
          onEnter={() => setPicksFirst(true)}
          onCancel={() => changeOpen(false)}
        />
      )
    );
  // `picksFirst` stays set until `onClosed`, so it is joined with `open` here. Otherwise a menu
  // that is closing after a pick would still be told to pick.
  return (
    <loaded.CommandMenuDialog
      open={open}
      onOpenChange={changeOpen}
      onClosed={() => changeQuery("")}
      session={session}
      focusFilter={host.system.focusFilter}
      openThreadId={openThreadId}
      onOpenThread={openThread}
      onAskVesk={askVesk}
      commands={commands}
      query={query}
      onQueryChange={changeQuery}
      picksFirst={open && picksFirst}
      onPick={pick}
    />
  );
}

type WaitingQueryProps = Readonly<{
  value: string;
  onChange(text: string): void;
  onEnter(): void;
  onCancel(): void;
}>;

/** Takes what the person types while the menu loads. Otherwise it would go into the open chat's composer. */
function WaitingQuery({ value, onChange, onEnter, onCancel }: WaitingQueryProps) {
  const field = useRef<HTMLInputElement>(null);
  // A layout effect moves the focus before the browser paints, so the next key already lands in
  // the field.
  useLayoutEffect(() => {
    const input = field.current;
    // Has to be read before the focus moves, or it would be the field itself. On the way out the
    // focus returns there only if the field still has it, so a focus that has since gone elsewhere
    // isn't pulled back.
    const opener = document.activeElement as HTMLElement | null;
    input?.focus({ preventScroll: true });
    // Before the menu looks where the person came from.
    return () => void (document.activeElement === input && opener?.focus({ preventScroll: true }));
  }, []);
  return (
    <input
      ref={field}
      className={VISUALLY_HIDDEN_STYLE}
      aria-label={rendererCopy["command_menu.placeholder"]}
      value={value}
      onChange={({ target }: ChangeEvent<HTMLInputElement>) => onChange(target.value)}
      onKeyDown={(event: KeyboardEvent) => {
        // An Enter that only confirms text in an input method, as when typing Japanese, must not
        // count as a pick.
        if (isEscape(event)) onCancel();
        else if (event.key === "Enter" && !isComposing(event.nativeEvent)) onEnter();
      }}
    />
  );
}
