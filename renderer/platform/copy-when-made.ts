/**
 * Copies a text that may still be on its way. A page may write only while the press that asks for it is fresh, so the
 * clipboard waits for the text, and not the page.
 */
export async function copyWhenMade(text: Promise<string>): Promise<void> {
  const content = text.then((made) => new Blob([made], { type: "text/plain" }));
  const [made, written] = await Promise.allSettled([content, write(content)]);
  // Why there is no text says more than that it couldn't be written.
  if (made.status === "rejected") throw made.reason;
  if (written.status === "rejected") throw written.reason;
}

async function write(content: Promise<Blob>): Promise<void> {
  await navigator.clipboard.write([new ClipboardItem({ "text/plain": content })]);
}
