import type { Gif } from "@/renderer/chat/model/content-block";
import type { GifCatalog } from "@/renderer/platform/media/gif-catalog";
import type { OnDemand } from "@/renderer/platform/on-demand";
import type { ObservableValue } from "@/renderer/platform/state/observable";

/** What a conversation that takes GIFs gives its composer. */
export type GifOffer = Readonly<{
  /** Where the person left the popover, in whatever chat. */
  tab: ObservableValue<"emoji" | "gifs">;
  catalog: OnDemand<GifCatalog>;
  /** Terms that suit the conversation. */
  suggestions?(): Promise<readonly string[]>;
  send(gif: Gif): void;
}>;
