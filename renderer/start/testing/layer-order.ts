import page from "@/renderer/start/index.html?raw";

// Without the page's own order, the cascade layers of a component test would rank by which style sheet loads first.
const order = /@layer [\w, ]+;/.exec(page);
if (!order) throw new Error("The page names no order of its cascade layers");
document.head.insertAdjacentHTML("afterbegin", `<style>${order[0]}</style>`);
