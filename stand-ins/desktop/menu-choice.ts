import { normalizeAccelerator } from "./accelerator";
import type { Menu, MenuItem } from "./menu";

/** A menu as the person reads it, for tests that look at the whole. */
export type MenuPicture = Readonly<{
  label: string;
  keys?: string;
  enabled: boolean;
  items?: readonly MenuPicture[];
}>;

export function pictureOf(menu: Menu): MenuPicture[] {
  return visibleItems(menu).map((item) => ({
    label: item.type === "separator" ? "—" : shownLabel(item),
    enabled: item.enabled,
    ...(item.accelerator && { keys: item.accelerator }),
    ...(item.submenu && { items: pictureOf(item.submenu) }),
  }));
}

/** The item that the labels lead to, as a person opens one menu after the other. Fails when it can't be chosen. */
export function findByLabels(menu: Menu, [label, ...rest]: readonly string[]): MenuItem {
  const items = visibleItems(menu);
  const item = items.find((candidate) => shownLabel(candidate) === label);
  if (!item) throw new Error(`The menu has no “${label}”, only: ${items.map(shownLabel).join(", ")}`);
  if (!item.enabled) throw new Error(`“${label}” is disabled`);
  if (rest.length === 0) return item;
  if (!item.submenu) throw new Error(`“${label}” opens no menu`);
  return findByLabels(item.submenu, rest);
}

/**
 * The item that takes keys which the page left alone. A Mac's menu answers to all keys that it shows, elsewhere
 * only to registered ones.
 */
export function findByKeys(menu: Menu, accelerator: string, platform = process.platform): MenuItem {
  const keys = normalizeAccelerator(accelerator);
  const item = everyItem(menu).find(
    (candidate) =>
      candidate.enabled &&
      candidate.accelerator !== null &&
      (candidate.registerAccelerator || platform === "darwin") &&
      normalizeAccelerator(candidate.accelerator) === keys,
  );
  if (!item) throw new Error(`No menu item answers to “${accelerator}”`);
  return item;
}

const visibleItems = (menu: Menu): MenuItem[] => menu.items.filter((item) => item.visible);

const everyItem = (menu: Menu): MenuItem[] =>
  visibleItems(menu).flatMap((item) => (item.submenu ? everyItem(item.submenu) : item));

/** A single “&” only marks the letter that opens the item. */
const shownLabel = ({ label }: MenuItem): string => label.replace(/&(.)/g, "$1");
