import { onTestFinished, vi } from "vitest";

/** Lets every model that loads in this test have another name, of the same length, in the place of one. */
export function renameInModels(name: string, other: string): void {
  const load = window.fetch.bind(window);
  const spy = vi.spyOn(window, "fetch").mockImplementation(async (...request) => {
    const response = await load(...request);
    if (!response.url.includes(".glb")) return response;
    const bytes = new Uint8Array(await response.arrayBuffer());
    const text = new TextDecoder("latin1").decode(bytes);
    bytes.set(new TextEncoder().encode(`"${other}"`), text.indexOf(`"${name}"`));
    return new Response(bytes);
  });
  onTestFinished(() => spy.mockRestore());
}
