/*
 * Holds the open state for a surface that `children` renders, so that an example needs no state of
 * its own. `children` is called while the surface is closed too, and has to pass both `open` and
 * `onOpenChange` on to it.
 */
import { type ReactNode, useState } from "react";
import { Row } from "@/renderer/design/composites/fields/row";
import { Button } from "@/renderer/design/foundation/buttons/button";

export type OpenState = Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

type Props = Readonly<{ label: string; asRow?: boolean; children(state: OpenState): ReactNode }>;

/** A button, or a row of a group, with the surface that it opens. */
export function Opens({ label, asRow = false, children }: Props) {
  const [open, onOpenChange] = useState(false);
  const show = () => onOpenChange(true);
  return (
    <>
      {asRow ? (
        <Row title={label} opens onClick={show} />
      ) : (
        <Button variant="secondary" onClick={show}>
          {label}
        </Button>
      )}
      {children({ open, onOpenChange })}
    </>
  );
}
