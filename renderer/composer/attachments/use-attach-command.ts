import { type RefObject, useMemo } from "react";
import { useComposerState } from "@/renderer/composer/composer-context";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";

/** The `attach` command, by key and from the menus. */
export function useAttachCommand(chooser: RefObject<HTMLInputElement | null>): void {
  const chord = useComposerState(({ keys }) => keys.attach);
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  useCommandShortcuts(
    useMemo(
      () => [{ command: "attach", chord, enabled: !isEditing, run: () => chooser.current?.click() }],
      [chooser, chord, isEditing],
    ),
  );
}
