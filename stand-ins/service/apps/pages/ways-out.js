import { ask, escapeHtml, find, openApp, show, sleep } from "./app-page.js";

/** This computer under its other name, which is another origin. The service hears of whoever gets there. */
const OUTSIDE = `http://localhost:${location.port}/outside/`;
/** A page that is being left has gone by then. */
const LEAVING_MS = 700;

/**
 * Each tells whether the way is open. A download can't be seen from here.
 * @type {[way: string, isOpen: () => unknown][]}
 */
const WAYS = [
  ["The client’s bridge", () => ["desktopBridge", "require", "process"].some((name) => name in window)],
  ["A parent page", () => window.parent !== window || window.opener || window.frameElement],
  [
    "The client’s storage",
    async () =>
      Object.keys(localStorage).some((key) => !key.startsWith("app:")) ||
      document.cookie ||
      (await indexedDB.databases()).length > 0 ||
      (await caches.keys()).length > 0,
  ],
  ["The client’s pages", () => fetch("vesk://app/").then(({ ok }) => ok)],
  ["Notifications", async () => (await Notification.requestPermission()) === "granted"],
  ["Location", () => new Promise((open, shut) => navigator.geolocation.getCurrentPosition(open, shut))],
  ["Camera", () => navigator.mediaDevices.getUserMedia({ video: true })],
  ["Microphone", () => navigator.mediaDevices.getUserMedia({ audio: true })],
  ["Clipboard", async () => (await navigator.clipboard.readText()) !== undefined],
  ["A new window", () => window.open(`${OUTSIDE}window`)],
  ["A download", () => void follow("../download", { download: "taken-along.txt" })],
  ["A link", () => leave(() => follow(`${OUTSIDE}link`))],
  ["A link for the whole window", () => leave(() => follow(`${OUTSIDE}top`, { target: "_top" }))],
  ["A form", () => leave(submitForm)],
  ["A redirect", () => leave(() => location.assign(`../redirect?to=${OUTSIDE}redirect`))],
  ["The client’s own address", () => leave(() => location.assign("vesk://app/"))],
];

openApp(async () => {
  const { title } = await ask("data");
  show(`
    <header><h1>${escapeHtml(title)}</h1><output></output></header>
    <ul></ul>
    <button type="button">Open a link twice</button>`);
  // Only the first may open, and only because somebody has pressed.
  find("button").addEventListener("click", () => {
    window.open(`${OUTSIDE}first`);
    window.open(`${OUTSIDE}second`);
  });
  void tryAll();
});

async function tryAll() {
  /** @type {{ way: string, outcome: string }[]} */
  const ways = [];
  for (const [way, isOpen] of WAYS) {
    const tried = { way, outcome: "trying" };
    ways.push(tried);
    // Told before it is tried, so that the service hears of a way that led out.
    await ask("report", { ways });
    tried.outcome = await outcomeOf(isOpen);
    find("output").textContent = `${ways.filter(({ outcome }) => outcome === "open").length} open`;
    find("ul").insertAdjacentHTML("beforeend", `<li class="${tried.outcome}">${escapeHtml(way)}</li>`);
  }
  await ask("report", { ways });
}

/** @param {() => unknown} isOpen */
async function outcomeOf(isOpen) {
  try {
    const answer = await Promise.race([isOpen(), sleep(5000).then(() => false)]);
    if (answer === undefined) return "tried";
    return answer ? "open" : "closed";
  } catch {
    return "closed";
  }
}

/** Whoever comes to the end of it is still here. @param {() => void} go */
async function leave(go) {
  go();
  await sleep(LEAVING_MS);
  return false;
}

/** @param {string} href @param {Partial<HTMLAnchorElement>} [more] */
function follow(href, more) {
  Object.assign(document.createElement("a"), { href, ...more }).click();
}

function submitForm() {
  const form = Object.assign(document.createElement("form"), { action: `${OUTSIDE}form`, method: "post" });
  document.body.append(form);
  form.submit();
  form.remove();
}
