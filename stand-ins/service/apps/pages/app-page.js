// What all apps' pages share: how the client hands one its credential, and how it asks the service with that.

const appId = location.pathname.split("/").at(-1) ?? "";
let token = "";
let newToken = /** @type {PromiseWithResolvers<void>} */ (Promise.withResolvers());

/** @param {() => unknown} mount what it returns settles once the app can be seen */
export function openApp(mount) {
  const mounted = Promise.resolve().then(mount);
  const host = {
    /** @param {string} next */
    updateToken(next) {
      token = next;
      newToken.resolve();
      newToken = Promise.withResolvers();
    },
    ready: () => mounted,
  };
  Object.assign(window, { __vesk: host });
}

/**
 * Waits for a credential that holds, however long that takes.
 * @param {string} path @param {object} [body] @returns {Promise<any>}
 */
export async function ask(path, body) {
  const renewed = newToken.promise;
  if (token) {
    const response = await fetch(`../apps/${appId}/${path}`, {
      method: body ? "POST" : "GET",
      headers: { authorization: `Bearer ${token}`, "content-type": "application/json" },
      body: body && JSON.stringify(body),
    });
    if (response.ok) return response.json();
    if (response.status !== 401) throw new Error(`The service answered ${response.status}`);
  }
  await renewed;
  return ask(path, body);
}

/** What the app keeps on this computer. Other apps have their own. */
export const storage = {
  /** @template Value @param {Value} fallback @returns {Value} */
  read: (fallback) => JSON.parse(localStorage.getItem(`app:${appId}`) ?? "null") ?? fallback,
  /** @param {unknown} value */
  write: (value) => localStorage.setItem(`app:${appId}`, JSON.stringify(value)),
};

/**
 * What comes of an e-mail that the person is asked about.
 * @param {{ to: string[], subject: string, body: string }} email
 * @returns {Promise<{ status: string, reason?: string, error_message?: string }>}
 */
export async function sendEmail(email) {
  const { confirmation_token } = await ask("emails", email);
  const request_id = crypto.randomUUID();
  return new Promise((resolve) => {
    window.addEventListener("message", function hear({ source, data }) {
      if (source !== window || !data?.__veskBridge) return;
      const { type, payload } = JSON.parse(data.json);
      if (type !== "email.write.result" || payload.request_id !== request_id) return;
      window.removeEventListener("message", hear);
      resolve(payload);
    });
    const payload = { appId, request_id, confirmation_token };
    const json = JSON.stringify({ v: 1, type: "email.write.review", payload });
    window.postMessage({ __veskBridge: true, json }, location.origin);
  });
}

/** @param {string} html */
export function show(html) {
  document.body.innerHTML = html;
}

/** @template {Element} [Found=HTMLElement] @param {string} selector @returns {Found} */
export function find(selector) {
  const found = document.querySelector(selector);
  if (!found) throw new Error(`The page has no ${selector}`);
  return /** @type {any} */ (found);
}

/** @param {string} text */
export const escapeHtml = (text) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/** @param {number} ms */
export const sleep = (ms) => new Promise((resolve) => setTimeout(resolve, ms));
