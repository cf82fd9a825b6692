import { type ChangeEvent, type Ref, type RefObject, useMemo } from "react";
import { useComposerState } from "@/renderer/composer/composer-context";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";

type Props = Readonly<{
  ref: Ref<HTMLInputElement>;
  accept?: string;
  onChoose(files: readonly File[]): void;
}>;

/** Opens the system's dialog when it is clicked. */
export function FileChooser({ ref, accept, onChoose }: Props) {
  function takeChosen({ currentTarget: input }: ChangeEvent<HTMLInputElement>): void {
    const files = [...(input.files ?? [])];
    // Or choosing the same file again would be no change.
    input.value = "";
    if (files.length > 0) onChoose(files);
  }
  return <input ref={ref} type="file" accept={accept} multiple hidden onChange={takeChosen} />;
}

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
