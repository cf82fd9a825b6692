/*
 * Records the texts of the shared item as a request where a menu would open, with an empty list if
 * the item has none.
 */
import type { SharingItem } from "electron";
import { recordRequest } from "./system-record";

export class ShareMenu {
  readonly #item: SharingItem;

  constructor(item: SharingItem) {
    this.#item = item;
  }

  popup(): void {
    recordRequest({ kind: "share", texts: this.#item.texts ?? [] });
  }
}
