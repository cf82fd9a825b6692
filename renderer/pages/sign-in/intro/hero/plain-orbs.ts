import type { IntroRenderer } from "./intro-renderer";

/** Shows orbs that rest as plain pictures, where there is no graphics card to draw them. */
export function createPlainOrbs(host: Element, pictures: readonly string[]): IntroRenderer {
  const layer = document.createElement("div");
  // A title takes their place while the lens is parked.
  layer.style.opacity = "var(--lift)";
  host.prepend(layer);
  return {
    draw({ orbs }) {
      for (const [index, { x, y, size, image }] of orbs.entries()) {
        const orb = layer.children[index] ?? layer.appendChild(createPicture(pictures[image]));
        const place = { translate: `${x - size / 2}px ${y - size / 2}px`, width: `${size}px` };
        Object.assign((orb as HTMLImageElement).style, place);
      }
    },
    dispose: () => layer.remove(),
  };
}

function createPicture(address = ""): HTMLImageElement {
  const picture = new Image();
  picture.src = address;
  picture.alt = "";
  picture.style.position = "absolute";
  return picture;
}
