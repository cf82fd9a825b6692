/*
 * Draws a clock face for the first city and a digital time for each city. The service's time gives
 * an offset to the computer's own clock: tick adds it whenever it moves the hands, and sync renews
 * it every SYNC_MS. Both share that offset, so a correction shows at the next tick.
 */
import { ask, escapeHtml, find, openApp, show } from "./app-page.js";

const SYNC_MS = 10_000;

openApp(async () => {
  const { title, time, cities } = await ask("data");
  let ahead = Date.parse(time) - Date.now();
  const marks = Array.from(
    { length: 12 },
    (_, hour) => `<path d="M50 8v6" transform="rotate(${30 * hour} 50 50)"/>`,
  );

  show(`
    <svg viewBox="0 0 100 100" role="img" aria-label="${escapeHtml(title)}">
      <circle cx="50" cy="50" r="47"/>
      ${marks.join("")}
      <path class="hour" d="M50 54V29"/>
      <path class="minute" d="M50 55V17"/>
      <path class="second" d="M50 60V14"/>
      <circle class="pin" cx="50" cy="50" r="2.6"/>
    </svg>
    <dl>${cities.map((/** @type {{ name: string }} */ { name }) => `<div><dt>${escapeHtml(name)}</dt><dd></dd></div>`).join("")}</dl>`);
  tick();
  setInterval(() => void sync(), SYNC_MS);

  function tick() {
    const now = new Date(Date.now() + ahead);
    const [hour = 0, minute = 0, second = 0] = timeIn(cities[0].zone, now).split(":").map(Number);
    // The hour hand also creeps by half a degree a minute: 15:20 gives 450 + 10 = 460 degrees,
    // which looks like 100.
    turn(".hour", 30 * hour + minute / 2);
    turn(".minute", 6 * minute + second / 10);
    turn(".second", 6 * second);
    for (const [index, place] of [...document.querySelectorAll("dd")].entries())
      place.textContent = timeIn(cities[index].zone, now).slice(0, 5);
    // Waits just for the rest of the current second, so delays don't add up: at 400 ms past, the
    // next tick is 600 ms away.
    setTimeout(tick, 1000 - now.getMilliseconds());
  }

  async function sync() {
    ahead = Date.parse((await ask("data")).time) - Date.now();
  }
});

/** @param {string} timeZone @param {Date} time */
function timeIn(timeZone, time) {
  return time.toLocaleTimeString("en-GB", { timeZone });
}

/** @param {string} hand @param {number} degrees */
function turn(hand, degrees) {
  find(hand).setAttribute("transform", `rotate(${degrees} 50 50)`);
}
