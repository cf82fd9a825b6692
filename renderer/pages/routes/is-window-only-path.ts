/** The quick-capture panel and a popped-out widget are windows for one page each, and never go anywhere else. */
export function isWindowOnlyPath(path: string): boolean {
  return path === "/capture" || path.startsWith("/popout/");
}
