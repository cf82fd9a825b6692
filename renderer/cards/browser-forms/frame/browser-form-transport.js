// Runs first in a browser form's frame: carries what the form's runtime says to the page around it, and back. A classic
// script, since modules don't load in a frame without an origin.
(() => {
  /** @typedef {import("./frame-messages").BrowserFormFrameState} FrameState */

  /** @type {MessagePort | undefined} */
  let port;
  let lastId = 0;
  /** @type {object[]} */
  const unsent = [];
  /** @type {Map<number, (state: FrameState) => void>} */
  const pending = new Map();

  window.__duvoBrowserFormTransport = {
    postMessage: (payload) =>
      new Promise((resolve) => {
        lastId += 1;
        pending.set(lastId, resolve);
        const request = { kind: "request", id: lastId, payload };
        if (port) port.postMessage(request);
        else unsent.push(request);
      }),
  };

  window.addEventListener("message", ({ source, data, ports: [given] }) => {
    if (port || source !== window.parent || data?.kind !== "connect" || !given) return;
    port = given;
    port.onmessage = ({ data: message }) => receive(message);
    for (const request of unsent.splice(0)) port.postMessage(request);
  });

  /** @param {import("./frame-messages").BrowserFormFrameReply} message */
  function receive(message) {
    const form = window.__duvoBrowserForm;
    switch (message.kind) {
      case "reply":
        pending.get(message.id)?.(message.state);
        pending.delete(message.id);
        break;
      case "state":
        form?.state(message.state);
        break;
      case "typed":
        form?.typed(message.values);
        break;
      case "focus":
        form?.focusInitial();
        break;
      case "hidden":
        form?.hidden();
        break;
    }
  }
})();
