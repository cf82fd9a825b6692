/*
 * Creates a composer once for each mounted caller and ties its life to React's. Each render hands
 * it the newest inputs, and unmounting disposes of it. The returned model stays the same object,
 * so parts follow changes through its `state`.
 */
import { createRef, use, useEffect, useLayoutEffect, useState } from "react";
import { useDisposal } from "@/renderer/design/foundation/hooks/use-disposal";
import { ConvertHeifContext } from "@/renderer/platform/media/drawable-picture";
import { useHostCapabilities } from "@/renderer/transcript/host-capabilities";
import type { ComposerInputs, ComposerModel } from "./composer-model";
import { recordingInSight } from "./dictation/recording-bar-on-demand";
import { createFieldControl } from "./field/field-control";
import { createMessageComposer } from "./message-composer";

/** The caller's composer, for as long as the caller is mounted. Writing in it never renders the caller. */
export function useMessageComposer(inputs: ComposerInputs): ComposerModel {
  const { readPastedLink, openPhoto } = useHostCapabilities();
  const convertHeif = use(ConvertHeifContext);
  // The initializer's values are those of the first render: a later change of `draftParts`,
  // `isPlain` or the host's capabilities doesn't reach `meta` or the second argument here.
  const [{ composer, model }] = useState(() => {
    const meta = {
      field: createRef<HTMLTextAreaElement>(),
      bar: createRef<HTMLFormElement>(),
      draftParts: inputs.draftParts,
      isPlain: inputs.isPlain === true,
    };
    const field = createFieldControl(meta.field);
    const voice = inputs.voice && recordingInSight(inputs.voice);
    const composer = createMessageComposer(
      { ...inputs, voice },
      { field, readPastedLink, convertHeif, openPhoto },
    );
    return { composer, model: { state: composer.state, actions: composer.actions, meta } };
  });

  // It has no dependency list on purpose: the inputs' callbacks may be new with each render, and
  // the composer must not go on calling old ones.
  useLayoutEffect(() => composer.setInputs(inputs));
  useEffect(() => composer.attend(), [composer]);
  useDisposal(composer.dispose);

  return model;
}
