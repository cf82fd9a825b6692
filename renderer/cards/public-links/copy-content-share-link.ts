import { copyWhenMade } from "@/renderer/platform/copy-when-made";
import type { ContentShareSource, ContentSharing } from "./content-sharing";

/** Keeps a link that was made and couldn't be copied. */
export type KeptLink = { current: string | undefined };

/** Makes a link, or takes the kept one, and copies it. */
export async function copyContentShareLink(
  { create, signal }: ContentSharing,
  source: ContentShareSource,
  kept: KeptLink,
): Promise<void> {
  const link = async () => {
    kept.current ??= await create(source);
    signal.throwIfAborted();
    return kept.current;
  };
  await copyWhenMade(link());
  signal.throwIfAborted();
}
