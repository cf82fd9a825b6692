/*
 * Shows an e-mail's title and text with a button that sends it, and puts the outcome beside the
 * button.
 */
import { ask, escapeHtml, find, openApp, sendEmail, show } from "./app-page.js";

const OUTCOMES = new Map([
  ["sent", "Sent"],
  ["cancelled_by_user", "Not sent"],
  ["review_busy", "Another e-mail is being reviewed"],
  ["confirmation_unavailable", "Vesk can’t ask you now"],
]);

openApp(async () => {
  const { title, to, subject, body } = await ask("data");
  show(`
    <article>
      <h1>${escapeHtml(title)}</h1>
      <p>${escapeHtml(body)}</p>
      <footer><output></output><button type="button">Send</button></footer>
    </article>`);
  const button = /** @type {HTMLButtonElement} */ (find("button"));

  button.addEventListener("click", async () => {
    button.disabled = true;
    find("output").textContent = "";
    // A rejected call is turned into a result of the same shape. Where no reason is given the
    // status takes its place, so a plain "sent" still finds its text in OUTCOMES.
    const {
      status,
      reason = status,
      error_message,
    } = await sendEmail({ to: [to], subject, body }).catch((/** @type {Error} */ { message }) => ({
      status: "failed",
      reason: undefined,
      error_message: message,
    }));
    find("output").textContent = error_message ?? OUTCOMES.get(reason) ?? reason;
    // Anything but "sent" frees the button for another try.
    button.disabled = status === "sent";
  });
});
