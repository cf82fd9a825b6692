import {
  type BrowserFormModel,
  type BrowserFormState,
  browserFormEnded,
} from "@/renderer/cards/browser-forms/browser-form-model";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  type BrowserFormFrameReply,
  type BrowserFormFrameState,
  payloadSchema,
  requestSchema,
} from "./frame-messages";

type Needs = Readonly<{ model: BrowserFormModel; onHeight(pixels: number): void }>;

export type FrameLink = Readonly<{
  /** Gives the scripts in the frame a channel of their own, since a frame without an origin can't be told by its name. */
  connect(frame: Window): void;
  close(): void;
}>;

/** The page's side of the talk with a form's frame. */
export function createFrameLink({ model, onHeight }: Needs): FrameLink {
  let port: MessagePort | undefined;
  let unsubscribe = () => {};
  let isDrawnAnew = false;

  return {
    connect(frame) {
      const { port1, port2 } = new MessageChannel();
      port = port1;
      const { drawn } = model.getSnapshot();
      port1.onmessage = ({ data }) => void answer(port1, data, drawn);
      frame.postMessage({ kind: "connect" }, "*", [port2]);
      tell(port1, { kind: "state", state: browserFormFrameState(model.getSnapshot(), true) });
      const typed = model.unsaved.getSnapshot();
      if (typed) tell(port1, { kind: "typed", values: typed.values });
      // Whoever typed in the form as it was before may type on, and must not do so in its first field.
      if (!typed || !isDrawnAnew) tell(port1, { kind: "focus" });
      isDrawnAnew = true;
      unsubscribe = model.subscribe(() =>
        tell(port1, { kind: "state", state: browserFormFrameState(model.getSnapshot(), true) }),
      );
    },
    close() {
      if (!port) return;
      unsubscribe();
      port.close();
      port = undefined;
      // Nobody is left who would say so, and a busy form can't be closed.
      model.setFrameBusy(false);
    },
  };

  async function answer(from: MessagePort, data: unknown, page: BrowserFormState["drawn"]): Promise<void> {
    const request = requestSchema.safeParse(data).data;
    if (!request) return;
    const ok = await carryOut(request.payload, page);
    tell(from, { kind: "reply", id: request.id, state: browserFormFrameState(model.getSnapshot(), ok) });
  }

  async function carryOut(payload: unknown, page: BrowserFormState["drawn"]): Promise<boolean> {
    const request = payloadSchema.safeParse(payload).data;
    // Until the frame has loaded the next page, the last one still takes input.
    const isShown = page === model.getSnapshot().drawn;
    switch (request?.kind) {
      case "busy":
        model.setFrameBusy(request.value);
        return true;
      case "height":
        onHeight(request.value);
        return true;
      case "close":
        model.close();
        return !model.getSnapshot().isOpen;
      case "typed":
        if (isShown) model.type(request.values);
        return isShown;
      case "action":
        return isShown && model.apply(request.binding, request.value);
      case undefined:
        return false;
    }
  }
}

function tell(port: MessagePort, message: BrowserFormFrameReply): void {
  port.postMessage(message);
}

function browserFormFrameState(state: BrowserFormState, ok: boolean): BrowserFormFrameState {
  return {
    ok,
    active: !browserFormEnded(state) && state.failure === undefined,
    disabled: state.snapshot?.disabledBindingIds ?? [],
    processing: state.snapshot?.processing ?? false,
    invalidCodeMessage: rendererCopy["browser.form.invalid_code"],
  };
}
