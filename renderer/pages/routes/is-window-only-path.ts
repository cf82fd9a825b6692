/** The quick-capture panel and a popped-out widget are windows for one page each, and never go anywhere else. */
export const isWindowOnlyPath = (path: string) => singlePageWindowOf(path) !== undefined;

export function singlePageWindowOf(path: string): "capture" | "widget" | undefined {
  if (path === "/capture") return "capture";
  return path.startsWith("/popout/") ? "widget" : undefined;
}
