import { useCallback, useState } from "react";

type DialogVisits = Readonly<{
  /** The dialog's key. */
  visit: number;
  open: boolean;
  setOpen(open: boolean): void;
}>;

/** For a dialog that starts afresh with each opening. It keeps its content while it closes. */
export function useDialogVisits(): DialogVisits {
  const [state, setState] = useState({ visit: 0, open: false });
  const setOpen = useCallback(
    (open: boolean) =>
      setState((last) => (last.open === open ? last : { visit: last.visit + Number(open), open })),
    [],
  );
  return { ...state, setOpen };
}
