import type { ContentShareSource, ContentSharing } from "./content-sharing";

/** Keeps a link that was made and couldn't be copied. */
export type KeptLink = { current: string | undefined };

/** Makes a link, or takes the kept one, and copies it. */
export async function copyContentShareLink(
  { create, signal }: ContentSharing,
  source: ContentShareSource,
  kept: KeptLink,
): Promise<void> {
  if (kept.current) {
    await navigator.clipboard.writeText(kept.current);
    signal.throwIfAborted();
    return;
  }
  const link = create(source).then((url) => {
    signal.throwIfAborted();
    kept.current = url;
    return new Blob([url], { type: "text/plain" });
  });
  const outcomes = await Promise.allSettled([link, writeWhenReady(link)]);
  signal.throwIfAborted();
  const failure = outcomes.find(({ status }) => status === "rejected");
  if (failure?.status === "rejected") throw failure.reason;
}

/** A page may write only while the press that asks for it is fresh. So the clipboard waits for the link, and not we. */
async function writeWhenReady(link: Promise<Blob>): Promise<void> {
  await navigator.clipboard.write([new ClipboardItem({ "text/plain": link })]);
}
