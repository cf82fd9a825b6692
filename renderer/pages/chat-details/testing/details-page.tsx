import { type ReactNode, useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";

/** Shows its content as the side panel does: as a page that can be left. */
export function DetailsPage({ children }: Readonly<{ children: ReactNode }>) {
  const [isOpen, setOpen] = useState(true);
  return (
    <div style={{ blockSize: 480, background: "var(--color-canvas)" }}>
      <NavStack stack={useNavStackModel()} landmark>
        <Dialog panel open={isOpen} onOpenChange={setOpen}>
          {children}
        </Dialog>
      </NavStack>
    </div>
  );
}
