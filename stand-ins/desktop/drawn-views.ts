/** What the person does in a view, in the view's own pixels. The page below hears nothing of it. */
export type ViewInput = Readonly<{ view: number }> &
  (
    | Readonly<{ kind: "mouse"; event: MouseInput }>
    | Readonly<{ kind: "key"; event: KeyInput }>
    | Readonly<{ kind: "focus"; hasFocus: boolean }>
  );

type MouseInput = Readonly<{
  type: "mousePressed" | "mouseReleased" | "mouseMoved" | "mouseWheel";
  x: number;
  y: number;
  button: "none" | "left" | "middle" | "right";
  buttons: number;
  clickCount: number;
  modifiers: number;
  deltaX: number;
  deltaY: number;
}>;

type KeyInput = Readonly<{
  type: "keyDown" | "rawKeyDown" | "keyUp";
  key: string;
  code: string;
  windowsVirtualKeyCode: number;
  location: number;
  autoRepeat: boolean;
  modifiers: number;
  text?: string;
}>;

/** Where a view lies on the page, in the page's own pixels, and how many of the view's own there are to one. */
export type ViewPlace = Readonly<{
  x: number;
  y: number;
  width: number;
  height: number;
  radius: number;
  scale: number;
}>;

type DrawnViews = Readonly<{
  place(view: number, place: ViewPlace): void;
  remove(view: number): void;
  draw(view: number, picture: string): Promise<void>;
  /** The view gets the keys, or without one the page. */
  focus(view?: number): void;
  /** Whether the key is for a view, which then gets it. */
  takeKey(event: KeyboardEvent): boolean;
}>;

/** The script world of the page's watcher, whose listeners come before all of the page's own. */
export type WatcherWorld = typeof globalThis & { drawnViews?: DrawnViews };

/** Runs in the window's page, so it uses nothing of this module. */
export function drawViews(send: (text: string) => void): void {
  const world = window as WatcherWorld;
  const report = (input: ViewInput) => send(JSON.stringify(["view", input]));

  // Outside the body and closed, so that neither the page's scripts nor its styles meet it.
  const host = document.documentElement.appendChild(document.createElement("desktop-views"));
  const layer = host.attachShadow({ mode: "closed" }).appendChild(document.createElement("div"));
  layer.popover = "manual";
  layer.style.cssText = `all: initial; position: fixed; inset: 0; width: auto; height: auto; overflow: hidden;
    pointer-events: none`;
  layer.showPopover();
  // A view lies above whatever the page shows, also above a dialog that opens later.
  const comeForward = () => {
    layer.hidePopover();
    layer.showPopover();
  };
  document.addEventListener("toggle", ({ target }) => target !== host && comeForward(), true);

  type View = { readonly box: HTMLElement; readonly canvas: HTMLCanvasElement; place: ViewPlace };
  const views = new Map<number, View>();
  let focused: number | undefined;
  /** Has the mouse until its button is let go, wherever that is. */
  let pressed: number | undefined;

  const focus = (view?: number) => {
    if (view === focused) return;
    if (focused !== undefined) report({ view: focused, kind: "focus", hasFocus: false });
    focused = view;
    if (view !== undefined) report({ view, kind: "focus", hasFocus: true });
  };
  const modifiersOf = ({ altKey, ctrlKey, metaKey, shiftKey }: MouseEvent | KeyboardEvent) =>
    Number(altKey) + 2 * Number(ctrlKey) + 4 * Number(metaKey) + 8 * Number(shiftKey);
  const swallow = (event: Event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  const viewAt = ({ target, clientX, clientY }: MouseEvent) => {
    if (target !== host) return undefined;
    const isHit = ({ place: { x, y, width, height } }: View) =>
      clientX >= x && clientX < x + width && clientY >= y && clientY < y + height;
    return [...views].findLast(([, view]) => isHit(view))?.[0];
  };

  const types = {
    mousedown: "mousePressed",
    mouseup: "mouseReleased",
    mousemove: "mouseMoved",
    wheel: "mouseWheel",
  } as const;
  const takeMouse = (event: MouseEvent) => {
    const type = types[event.type as keyof typeof types];
    const id = pressed ?? viewAt(event);
    if (type === "mousePressed") focus(id);
    const view = id === undefined ? undefined : views.get(id);
    if (id === undefined || !view) return;
    swallow(event);
    if (type === "mousePressed") pressed = id;
    if (type === "mouseReleased" && event.buttons === 0) pressed = undefined;
    const { x, y, scale } = view.place;
    const { deltaX = 0, deltaY = 0 } = event as Partial<WheelEvent>;
    const isButton = type === "mousePressed" || type === "mouseReleased";
    const heldButton = event.buttons & 1 ? "left" : event.buttons & 2 ? "right" : "none";
    report({
      view: id,
      kind: "mouse",
      event: {
        type,
        x: (event.clientX - x) * scale,
        y: (event.clientY - y) * scale,
        button: isButton ? ((["left", "middle", "right"] as const)[event.button] ?? "none") : heldButton,
        buttons: event.buttons,
        clickCount: isButton ? event.detail : 0,
        modifiers: modifiersOf(event),
        deltaX,
        deltaY,
      },
    });
  };
  const first = { capture: true, passive: false };
  for (const type of Object.keys(types)) {
    addEventListener(type, (event) => takeMouse(event as MouseEvent), first);
  }
  for (const type of ["click", "dblclick", "auxclick", "contextmenu"]) {
    addEventListener(type, (event) => event.target === host && swallow(event), first);
  }
  // Prevented, they would bring no mouse events.
  for (const type of ["pointerdown", "pointerup", "pointermove"]) {
    addEventListener(type, (event) => event.target === host && event.stopImmediatePropagation(), first);
  }

  world.drawnViews = {
    place(id, place) {
      let view = views.get(id);
      if (!view) {
        const box = layer.appendChild(document.createElement("div"));
        view = { box, canvas: box.appendChild(document.createElement("canvas")), place };
        views.set(id, view);
      }
      view.place = place;
      const { x, y, width, height, radius, scale } = place;
      view.box.style.cssText = `position: absolute; overflow: hidden; pointer-events: auto; left: ${x}px;
        top: ${y}px; width: ${width}px; height: ${height}px; border-radius: ${radius}px`;
      // Until a picture of the new size comes, the last one keeps its own.
      view.canvas.style.cssText = `display: block; transform-origin: 0 0; transform: scale(${1 / scale})`;
    },
    remove(id) {
      views.get(id)?.box.remove();
      views.delete(id);
      if (pressed === id) pressed = undefined;
      if (focused === id) focus(undefined);
    },
    async draw(id, picture) {
      const bytes = Uint8Array.from(atob(picture), (character) => character.charCodeAt(0));
      const bitmap = await createImageBitmap(new Blob([bytes], { type: "image/png" }));
      const canvas = views.get(id)?.canvas;
      if (!canvas) return;
      // Setting the size also empties it.
      canvas.width = bitmap.width;
      canvas.height = bitmap.height;
      canvas.getContext("2d")?.drawImage(bitmap, 0, 0);
      bitmap.close();
    },
    focus,
    takeKey(event) {
      if (focused === undefined) return false;
      swallow(event);
      const { key, code, keyCode, location, repeat, ctrlKey, metaKey } = event;
      const text = key === "Enter" ? "\r" : key.length === 1 && !ctrlKey && !metaKey ? key : undefined;
      report({
        view: focused,
        kind: "key",
        event: {
          type: event.type === "keyup" ? "keyUp" : text === undefined ? "rawKeyDown" : "keyDown",
          key,
          code,
          windowsVirtualKeyCode: keyCode,
          location,
          autoRepeat: repeat,
          modifiers: modifiersOf(event),
          ...(text !== undefined && event.type === "keydown" && { text }),
        },
      });
      return true;
    },
  };
}
