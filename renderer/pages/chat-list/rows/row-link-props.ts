import type { MouseEvent } from "react";

/** A row leads somewhere in this window only: the browser must not drag its address, save it or open it elsewhere. */
export function rowLinkProps(onOpen?: () => void) {
  return {
    draggable: false,
    onAuxClick: (event: MouseEvent) => event.preventDefault(),
    onClick(event: MouseEvent) {
      if (event.metaKey || event.ctrlKey || event.shiftKey || event.altKey) event.preventDefault();
      else onOpen?.();
    },
  };
}
