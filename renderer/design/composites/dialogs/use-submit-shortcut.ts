import { type KeyboardEvent, useState } from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { isComposing } from "@/renderer/platform/localization/is-composing";

type SubmitShortcut = Readonly<{
  /** Replaces the one before. Returns the end of it. */
  registerSubmit(submit: () => void): () => void;
  onKeyDownCapture(event: KeyboardEvent): void;
}>;

/** Enter with Command or Control, whichever the person is used to, submits a surface from any of its fields. */
export function useSubmitShortcut(): SubmitShortcut {
  return useState(createSubmitShortcut)[0];
}

function createSubmitShortcut(): SubmitShortcut {
  let registered: (() => void) | undefined;
  return {
    registerSubmit(submit) {
      registered = submit;
      return () => {
        if (registered === submit) registered = undefined;
      };
    },
    onKeyDownCapture(event) {
      const isChord = event.key === "Enter" && (event.metaKey || event.ctrlKey);
      if (!isChord || isComposing(event.nativeEvent) || isFromPortal(event) || !registered) return;
      event.preventDefault();
      event.stopPropagation();
      registered();
    },
  };
}
