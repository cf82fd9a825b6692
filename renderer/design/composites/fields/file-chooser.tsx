import type { ChangeEvent, Ref } from "react";

type Props = Readonly<{
  ref: Ref<HTMLInputElement>;
  accept?: string;
  /** Only one file can be chosen. */
  single?: boolean;
  label?: string;
  onChoose(files: readonly File[]): void;
}>;

/** Opens the system's dialog when it is clicked. */
export function FileChooser({ ref, accept, single = false, label, onChoose }: Props) {
  function takeChosen({ currentTarget: input }: ChangeEvent<HTMLInputElement>): void {
    const files = [...(input.files ?? [])];
    // Or choosing the same file again would be no change.
    input.value = "";
    if (files.length > 0) onChoose(files);
  }
  return (
    <input
      ref={ref}
      type="file"
      accept={accept}
      multiple={!single}
      hidden
      aria-label={label}
      onChange={takeChosen}
    />
  );
}
