import { useEffect, useState } from "react";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";

/** Asking the assistant for a new picture of the chat. Once that is sent, the focus goes back to the composer. */
export function useOrbPrompt(areDetailsOpen: boolean, focusComposer: () => void) {
  const [isOpen, setOpen] = useState(false);
  const [returnsFocus, setReturnsFocus] = useState(false);
  // The person has gone on before the composer showed.
  if (returnsFocus && areDetailsOpen) setReturnsFocus(false);
  const isShown = useNavShown();
  const focus = useStableCallback(focusComposer);

  useEffect(() => {
    if (!returnsFocus || isOpen || !isShown) return;
    setReturnsFocus(false);
    focus();
  }, [returnsFocus, isOpen, isShown, focus]);

  return {
    isOpen,
    setOpen,
    noteSent() {
      setReturnsFocus(true);
      setOpen(false);
    },
  };
}
