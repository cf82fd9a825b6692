// Runs second in a browser form's frame: sends what the person enters to the remote page, one thing at a time, and shows
// what that page allows. Nothing is logged here, since any error could quote what was typed.
(() => {
  /** @typedef {HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement} Field */
  /** @typedef {import("./frame-messages").BrowserFormFrameState} FrameState */

  const { body } = document;
  const host = /** @type {import("./frame-messages").FrameChannel} */ (
    window.__duvoBrowserFormTransport ?? window.webkit?.messageHandlers?.browserForm
  );
  const fields = /** @type {Field[]} */ ([
    ...document.querySelectorAll("input[data-bind], select[data-bind], textarea[data-bind]"),
  ]);
  const actions = /** @type {HTMLElement[]} */ ([...document.querySelectorAll("[data-action]")]);
  const primary = actions.find(({ dataset }) => dataset.action === body.dataset.primaryAction);
  const codeIndicator = componentOf(fields.find(isCode));

  let active = true;
  let processing = false;
  let busy = false;
  /** @type {ReadonlySet<string | undefined>} */
  let disabled = new Set();
  let invalidCodeMessage = "";
  /** The one whose press is being sent. @type {HTMLElement | undefined} */
  let activeButton;
  /** @type {HTMLButtonElement | undefined} */
  let returnButton;
  let initialFocusConsumed = false;
  let reportedHeight = 0;
  /** What the remote page has. Whoever was quick has already typed something else. */
  const applied = new Map(fields.map((field) => [field, servedEntryOf(field)]));
  /** Fields that are sent without a press. @type {Set<Field>} */
  const automatic = new Set();

  addSpinners();
  listen();
  keyboardHints();
  window.__duvoBrowserForm = { state: takeState, typed: takeTyped, hidden, focusInitial, finish };
  new ResizeObserver(reportHeight).observe(body);
  reportHeight();

  // What the host allows.

  /** @param {FrameState} update */
  function takeState(update) {
    applyState(update);
    // What was chosen while the remote page was at work has waited for this.
    if (automatic.size > 0) void run(async () => {});
  }

  /** @param {FrameState} update */
  function applyState(update) {
    active = update.active;
    processing = update.processing ?? processing;
    invalidCodeMessage = update.invalidCodeMessage ?? invalidCodeMessage;
    disabled = new Set(update.disabled);
    if (!primary && !returnButton && update.returnLabel) addReturnButton(update.returnLabel);
    show();
  }

  /**
   * Puts back what the form had when it was closed. Whoever was quick has already typed something else.
   * @param {import("./frame-messages").TypedEntries} values
   */
  function takeTyped(values) {
    for (const field of fields.filter((each) => !isChanged(each))) {
      const value = values[field.dataset.bind ?? ""];
      // Where no button would send it, it has to be entered anew.
      if (actions.length === 0 && sendsItself(field, value)) continue;
      if (typeof value === "string") field.value = value;
      else if (isCheckable(field)) field.checked = value ?? field.checked;
      if (isCode(field)) validCode(field, false);
      showCode(field);
    }
    show();
  }

  /** @param {Field} field @param {string | boolean | undefined} value */
  function sendsItself(field, value) {
    if (isCode(field)) return typeof value === "string" && value.length === codeLength(field);
    return field instanceof HTMLSelectElement || isCheckable(field);
  }

  function reportTyped() {
    const values = fields.filter(isChanged).map((field) => [field.dataset.bind, entryOf(field)]);
    void host.postMessage({ kind: "typed", values: Object.fromEntries(values) });
  }

  function show() {
    const isWorking = active && (busy || processing);
    for (const field of fields) field.disabled = !active || processing || disabled.has(field.dataset.bind);
    // A press sends the changed fields first, which may be all that the action waits for.
    const mayEnable = hasDraft();
    for (const button of actions) {
      const isRefused = disabled.has(button.dataset.action) && !mayEnable;
      button.toggleAttribute("disabled", !active || busy || processing || isRefused);
      button.ariaBusy = String(isWorking && button === (activeButton ?? primary));
    }
    if (codeIndicator) codeIndicator.ariaBusy = String(isWorking && !activeButton && !primary);
    if (returnButton) returnButton.disabled = !active || busy || processing;
    body.ariaBusy = String(isWorking);
    keyboardHints();
  }

  function hasDraft() {
    return fields.some(
      (field) =>
        !field.disabled &&
        entryOf(field) !== applied.get(field) &&
        (!isCode(field) || field.value.length === codeLength(field)),
    );
  }

  // Sending.

  /**
   * The only way anything is sent. Drops what is asked for while another run goes on.
   * @param {() => Promise<void>} operation @param {HTMLElement} [button]
   */
  async function run(operation, button) {
    if (busy || processing || !active) return;
    busy = true;
    activeButton = button;
    show();
    try {
      await host.postMessage({ kind: "busy", value: true });
      await operation();
      // Those that are added meanwhile come last.
      for (const field of automatic) {
        if (!active || processing) break;
        automatic.delete(field);
        await flushField(field);
      }
    } catch {
      // The host says what was wrong, and the value is sent again with the next press.
      automatic.clear();
    }
    busy = false;
    if (!processing) activeButton = undefined;
    show();
    await host.postMessage({ kind: "busy", value: false });
  }

  /** @param {HTMLElement} button */
  async function press(button) {
    const binding = button.dataset.action ?? "";
    await flush(button === primary || button.dataset.submit === "true");
    if (active && !processing && !disabled.has(binding)) await send(binding, null, false);
  }

  function finish() {
    return run(async () => {
      await flush(false);
      if (active) applyState(await host.postMessage({ kind: "finish" }));
    });
  }

  /** @param {Field} field */
  function schedule(field) {
    automatic.add(field);
    void run(async () => {});
  }

  /** @param {boolean} requireComplete */
  async function flush(requireComplete) {
    const invalid = requireComplete && fields.find((field) => !field.disabled && !validCode(field, true));
    if (invalid) {
      showCode(invalid);
      invalid.reportValidity();
      throw new Error("invalid-code");
    }
    for (const field of fields) {
      if (!active) break;
      await flushField(field);
    }
  }

  /** @param {Field} field */
  async function flushField(field) {
    const value = entryOf(field);
    const isUnchosen = isRadio(field) && !field.checked;
    if (!active || field.disabled || isUnchosen || value === applied.get(field)) return;
    if (isCode(field) && (field.value.length !== codeLength(field) || !validCode(field, true))) return;
    await send(
      field.dataset.bind ?? "",
      value,
      isCode(field) || /\bone-time-code\b/.test(field.autocomplete),
    );
    // The remote page has unchecked the others, so that each of them counts as a change again.
    if (isRadio(field)) for (const other of groupOf(field)) applied.set(other, false);
    applied.set(field, value);
  }

  /** @param {string} binding @param {string | boolean | null} value @param {boolean} code */
  async function send(binding, value, code) {
    const answer = await host.postMessage({ kind: "action", binding, value, code });
    applyState(answer);
    if (!answer.ok) throw new Error("action-not-applied");
  }

  // One-time codes.

  /** @param {Field} field @param {boolean} isComplete */
  function validCode(field, isComplete) {
    if (!isCode(field)) return true;
    const { length } = field.value;
    const fits = isComplete ? length === codeLength(field) : length <= codeLength(field);
    const isValid = fits && (field.dataset.numeric !== "true" || /^[0-9]*$/.test(field.value));
    field.setCustomValidity(isValid ? "" : invalidCodeMessage);
    return isValid;
  }

  /** @param {Field} field */
  function takeCode(field) {
    const isValid = validCode(field, false);
    showCode(field);
    if (isValid && field.value.length === codeLength(field)) schedule(field);
  }

  /** Marks the slots under the caret or the selection. @param {Field} field */
  function showCode(field) {
    const component = componentOf(field);
    if (!component || !(field instanceof HTMLInputElement)) return;
    const start = field.selectionStart ?? 0;
    const end = field.selectionEnd ?? start;
    const slots = [...(component.querySelector(".code-slots")?.children ?? [])];
    const caret = Math.min(start, slots.length - 1);
    const hasFocus = document.activeElement === field;
    component.toggleAttribute("data-complete", start === end && start === codeLength(field));
    component.toggleAttribute("data-invalid", field.validity.customError);
    for (const [place, slot] of slots.entries()) {
      const isSelected = start === end ? place === caret : place >= start && place < end;
      slot.toggleAttribute("data-selected", hasFocus && isSelected);
    }
  }

  /** Takes a code with a gap between its halves as its digits, and anything else whole, so that a wrong one shows. */
  function pasteCode(/** @type {ClipboardEvent} */ event) {
    const field = event.target;
    const text = event.clipboardData?.getData("text/plain");
    if (!text || !(field instanceof HTMLInputElement) || !isCode(field) || field.readOnly) return;
    const { selectionStart: start, selectionEnd: end } = field;
    if (start === null || end === null) return;
    event.preventDefault();
    const digits = text.replace(/[\s-]/g, "");
    const isSplit = digits !== text && /^[0-9]+$/.test(digits) && digits.length === codeLength(field);
    if (isSplit && field.dataset.numeric === "true") field.setRangeText(digits, 0, field.value.length, "end");
    else field.setRangeText(text, start, end, "end");
    field.dispatchEvent(new InputEvent("input", { bubbles: true, inputType: "insertFromPaste", data: text }));
  }

  // The keyboard's way through the form.

  function focusOrder() {
    return fields.filter(
      (field) =>
        !field.disabled &&
        !["checkbox", "radio", "hidden"].includes(field.type) &&
        !("readOnly" in field && field.readOnly) &&
        field.getClientRects().length > 0 &&
        getComputedStyle(field).visibility === "visible",
    );
  }

  function keyboardHints() {
    const order = focusOrder();
    for (const field of order) {
      if (field instanceof HTMLInputElement) field.enterKeyHint = field === order.at(-1) ? "done" : "next";
    }
  }

  function focusInitial() {
    if (initialFocusConsumed || !active || busy) return false;
    initialFocusConsumed = true;
    const field = focusOrder().find(({ dataset }) => dataset.initialFocus === "true");
    field?.focus();
    return field !== undefined && document.activeElement === field;
  }

  function hidden() {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    initialFocusConsumed = false;
  }

  function leave(/** @type {KeyboardEvent} */ { key, isComposing, defaultPrevented }) {
    if (key === "Escape" && !isComposing && !defaultPrevented) void host.postMessage({ kind: "close" });
  }

  function goOn(/** @type {KeyboardEvent} */ event) {
    const { key, target, ctrlKey, metaKey, altKey, shiftKey } = event;
    const isPlain = !ctrlKey && !metaKey && !altKey && !shiftKey && !event.isComposing;
    if (key !== "Enter" || !isPlain || event.defaultPrevented || !(target instanceof HTMLInputElement))
      return;
    const order = focusOrder();
    const place = order.indexOf(target);
    if (place < 0) return;
    event.preventDefault();
    const next = order[place + 1];
    if (next) next.focus();
    else target.blur();
  }

  // The document.

  function listen() {
    document.addEventListener("input", (event) => {
      const field = fieldOf(event);
      if (field && isCode(field) && !(event instanceof InputEvent && event.isComposing)) takeCode(field);
      show();
      reportTyped();
    });
    document.addEventListener("compositionend", (event) => {
      const field = fieldOf(event);
      if (field && isCode(field)) takeCode(field);
    });
    document.addEventListener("change", (event) => {
      const field = fieldOf(event);
      if (field && !isCode(field) && sendsItself(field, entryOf(field))) schedule(field);
    });
    document.addEventListener("click", (event) => {
      const button = event.target instanceof Element && event.target.closest("[data-action]");
      if (!(button instanceof HTMLElement)) return;
      event.preventDefault();
      void run(() => press(button), button);
    });
    document.addEventListener("submit", (event) => event.preventDefault());
    document.addEventListener("paste", pasteCode);
    document.addEventListener("keydown", goOn);
    document.addEventListener("keydown", leave);
    document.addEventListener("selectionchange", () => fields.forEach(showCode));
    document.addEventListener("focusout", () => fields.forEach(showCode));
    document.addEventListener("focusin", () => {
      initialFocusConsumed = true;
      keyboardHints();
      fields.forEach(showCode);
    });
    document.addEventListener("pointerdown", () => {
      initialFocusConsumed = true;
    });
  }

  function reportHeight() {
    const height = Math.ceil(body.getBoundingClientRect().height);
    if (height === reportedHeight) return;
    reportedHeight = height;
    void host.postMessage({ kind: "height", value: height });
  }

  /** @param {string} label */
  function addReturnButton(label) {
    returnButton = document.createElement("button");
    returnButton.type = "button";
    returnButton.className = "secondary";
    returnButton.textContent = label;
    returnButton.addEventListener("click", () => void finish());
    body.append(returnButton);
  }

  function addSpinners() {
    const style = document.createElement("style");
    style.textContent = `
      @keyframes duvo-spin { to { rotate: 1turn } }
      [data-action], .verification-code { position: relative }
      [data-action][aria-busy="true"]::before, .verification-code[aria-busy="true"]::after {
        content: "";
        box-sizing: border-box;
        border: 2px solid;
        border-right-color: transparent;
        border-radius: 50%;
        animation: duvo-spin 0.75s linear infinite;
      }
      [data-action][aria-busy="true"]::before {
        display: inline-block;
        inline-size: 0.85em;
        block-size: 0.85em;
        margin-inline-end: 0.55em;
        vertical-align: -0.1em;
      }
      .verification-code[aria-busy="true"]::after {
        position: absolute;
        top: 6px;
        right: 6px;
        inline-size: 10px;
        block-size: 10px;
        pointer-events: none;
      }
      @media (prefers-reduced-motion: reduce) {
        [data-action]::before, .verification-code::after { animation: none !important }
      }`;
    document.head.append(style);
  }

  /** @param {Event} event */
  function fieldOf({ target }) {
    return fields.find((field) => field === target);
  }

  /** @param {Field} field */
  function entryOf(field) {
    return isCheckable(field) ? field.checked : field.value;
  }

  /** What the field came with. @param {Field} field */
  function servedEntryOf(field) {
    if (isCheckable(field)) return field.defaultChecked;
    if (!(field instanceof HTMLSelectElement)) return field.defaultValue;
    const options = [...field.options];
    return (options.findLast(({ defaultSelected }) => defaultSelected) ?? options[0])?.value ?? "";
  }

  /** @param {Field} field */
  function isChanged(field) {
    return entryOf(field) !== servedEntryOf(field);
  }

  /** @param {Field} field @returns {field is HTMLInputElement} */
  function isCheckable(field) {
    return field.type === "checkbox" || field.type === "radio";
  }

  /** @param {Field} field @returns {field is HTMLInputElement} */
  function isRadio(field) {
    return field.type === "radio";
  }

  /** @param {HTMLInputElement} field */
  function groupOf(field) {
    return fields.filter(
      (other) =>
        isRadio(other) && field.name !== "" && other.name === field.name && other.form === field.form,
    );
  }

  /** @param {Field} field */
  function isCode(field) {
    return codeLength(field) > 0;
  }

  /** @param {Field} field */
  function codeLength(field) {
    return Number(field.dataset.length ?? 0);
  }

  /** @param {Field} [field] */
  function componentOf(field) {
    return field?.closest(".verification-code");
  }
})();
