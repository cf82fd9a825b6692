import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { CreateSuggestions } from "@/renderer/chat/model/ideas";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type LoadSuggestions = (signal: AbortSignal) => Promise<CreateSuggestions>;

const BUILT_IN = {
  image: ["image_meme", "image_poster", "image_wallpaper"],
  widget: ["widget_countdown", "widget_habit", "widget_todo"],
  video: ["video_trailer", "video_cat", "video_sunrise"],
  poll: ["poll_dinner", "poll_date", "poll_movie"],
} as const;

const log = createLogger("composer");

/** The thread's suggestions, with built-in ones for a kind that has none. Nothing while they load, which is once. */
export function useCreateSuggestions(loader: LoadSuggestions | undefined): CreateSuggestions | undefined {
  const [load] = useState(() => loader);
  const [suggestions, setSuggestions] = useState(() => (load ? undefined : withBuiltIn()));

  useEffect(() => {
    const leaving = new AbortController();
    load?.(leaving.signal).then(
      (loaded) => setSuggestions(withBuiltIn(loaded)),
      (error: unknown) => {
        if (leaving.signal.aborted) return;
        log.warning("Could not load the create suggestions", { error });
        setSuggestions(withBuiltIn());
      },
    );
    return () => leaving.abort();
  }, [load]);

  return suggestions;
}

function withBuiltIn(loaded?: CreateSuggestions): CreateSuggestions {
  const listOf = (kind: keyof CreateSuggestions) =>
    loaded?.[kind].length
      ? loaded[kind]
      : BUILT_IN[kind].map((name) => ({
          label: rendererCopy[`chat.attach.suggestion.${name}.label`],
          prompt: rendererCopy[`chat.attach.suggestion.${name}.prompt`],
        }));
  return { image: listOf("image"), widget: listOf("widget"), video: listOf("video"), poll: listOf("poll") };
}
