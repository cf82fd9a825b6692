/** Reports in the element's next frame, and then whenever its size has changed. Returns the end of it. */
export function watchSize(element: Element, listener: () => void): () => void {
  // An observer reports with the frames of its own window, and the page's rest while only a child window shows.
  const observer = new (element.ownerDocument.defaultView ?? window).ResizeObserver(() => listener());
  observer.observe(element);
  return () => observer.disconnect();
}
