import { type ComponentProps, lazy, Suspense } from "react";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";

const ForwardPicker = lazy(async () => ({ default: (await import("./forward-picker")).ForwardPicker }));

/** Its code loads when it first opens. */
export function ForwardDialog(props: ComponentProps<typeof ForwardPicker>) {
  return (
    useHasBeenTrue(props.messageId !== undefined) && (
      <Suspense>
        <ForwardPicker {...props} />
      </Suspense>
    )
  );
}
