import type { CreateSuggestions } from "@/renderer/chat/model/ideas";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useReadOnce } from "./use-read-once";

export type LoadSuggestions = (signal: AbortSignal) => Promise<CreateSuggestions>;

const BUILT_IN = {
  image: ["image_meme", "image_poster", "image_wallpaper"],
  widget: ["widget_countdown", "widget_habit", "widget_todo"],
  video: ["video_trailer", "video_cat", "video_sunrise"],
  poll: ["poll_dinner", "poll_date", "poll_movie"],
} as const;

/** The thread's suggestions, with built-in ones for a kind that has none. Nothing while they load. */
export function useCreateSuggestions(loader: LoadSuggestions | undefined): CreateSuggestions | undefined {
  const loaded = useReadOnce(loader, "Could not load the create suggestions");
  if (loader && !loaded) return undefined;
  return withBuiltIn(loaded === "failed" ? undefined : loaded);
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
