/*
 * Shows a checklist with its progress and a field for adding to it. The title and first items come
 * from the service, while ticks and added items live in kept, which storage holds between visits.
 * Each change goes into kept first; save then writes it and draws again.
 */
import { ask, escapeHtml, find, openApp, show, storage } from "./app-page.js";

openApp(async () => {
  const { title, items } = await ask("data");
  const kept = storage.read({ ticked: /** @type {string[]} */ ([]), added: /** @type {string[]} */ ([]) });

  show(`
    <header><h1>${escapeHtml(title)}</h1><output></output></header>
    <progress></progress>
    <ul></ul>
    <form><input name="item" placeholder="Add something" aria-label="Add something" autocomplete="off"></form>`);
  const list = find("ul");
  draw();

  list.addEventListener("change", ({ target }) => {
    const { value, checked } = /** @type {HTMLInputElement} */ (target);
    // Taking the value out before adding it back keeps it in the list once at most. Unticking
    // concatenates an empty array, which adds nothing.
    kept.ticked = kept.ticked.filter((each) => each !== value).concat(checked ? value : []);
    save();
  });
  find("form").addEventListener("submit", (event) => {
    event.preventDefault();
    const input = /** @type {HTMLInputElement} */ (find("input[name=item]"));
    const item = input.value.trim();
    input.value = "";
    // Items are known by their text alone, in the ticks too, so two of the same text would share
    // one tick.
    if (!item || all().includes(item)) return;
    kept.added.push(item);
    save();
    list.lastElementChild?.scrollIntoView({ block: "nearest" });
  });

  function save() {
    storage.write(kept);
    draw();
  }

  /** @returns {string[]} */
  function all() {
    // Added items come last because draw takes the number of rows already shown as the index of
    // the first new item.
    return [...items, ...kept.added];
  }

  function draw() {
    const done = all().filter((item) => kept.ticked.includes(item)).length;
    find("output").textContent = `${done} of ${all().length}`;
    Object.assign(find("progress"), { value: done, max: all().length });
    // Only what is new: a box that was just ticked keeps its focus.
    for (const item of all().slice(list.children.length)) {
      const isTicked = kept.ticked.includes(item) ? "checked" : "";
      const box = `<input type="checkbox" value="${escapeHtml(item)}" ${isTicked}>`;
      list.insertAdjacentHTML("beforeend", `<li><label>${box}<span>${escapeHtml(item)}</span></label></li>`);
    }
  }
});
