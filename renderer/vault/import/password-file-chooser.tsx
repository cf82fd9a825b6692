import type { Ref } from "react";
import { FileChooser } from "@/renderer/design/composites/fields/file-chooser";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{ ref: Ref<HTMLInputElement>; onChoose(file: File): void }>;

/** For what a browser or a password manager exports. */
export function PasswordFileChooser({ ref, onChoose }: Props) {
  return (
    <FileChooser
      ref={ref}
      label={rendererCopy["wallet.import.choose"]}
      accept=".csv,text/csv"
      single
      onChoose={([file]) => file && onChoose(file)}
    />
  );
}
