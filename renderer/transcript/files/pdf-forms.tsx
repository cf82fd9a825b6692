import { createContext, type ReactNode, useEffect, useRef, useState } from "react";
import styles from "./pdf-forms.module.css";

type Form = Readonly<{ fileId: string; title: string; blob: Blob }>;

type PdfForms = Readonly<{
  /** Shows a form in `place`, as the person left it. Returns the end of that. */
  show(form: Form, place: HTMLElement): () => void;
  forget(): void;
}>;

export const PdfFormContext = createContext<PdfForms>(formsKeptIn(() => null));

/**
 * Keeps what is filled into PDF forms for as long as the account is open here. Only the viewer has it, and it ends when its
 * frame leaves the document.
 */
export function PdfFormProvider({ children }: Readonly<{ children: ReactNode }>) {
  const wings = useRef<HTMLDivElement>(null);
  const [forms] = useState(() => formsKeptIn(() => wings.current));
  useEffect(() => forms.forget, [forms]);
  return (
    <PdfFormContext value={forms}>
      {children}
      <div ref={wings} inert className={styles.wings} />
    </PdfFormContext>
  );
}

function formsKeptIn(wings: () => HTMLElement | null): PdfForms {
  const kept = new Map<string, HTMLIFrameElement>();
  return {
    show({ fileId, title, blob }, place) {
      const frame = kept.get(fileId) ?? frameOf(title, blob);
      if (frame.isConnected) place.moveBefore(frame, null);
      else place.append(frame);

      // The page learns no more than that the person is in the frame.
      const noteVisit = () => document.activeElement === frame && kept.set(fileId, frame);
      window.addEventListener("blur", noteVisit);
      return () => {
        window.removeEventListener("blur", noteVisit);
        const aside = wings();
        if (kept.has(fileId) && frame.isConnected && aside) return aside.moveBefore(frame, null);
        kept.delete(fileId);
        drop(frame);
      };
    },
    forget() {
      for (const frame of kept.values()) drop(frame);
      kept.clear();
    },
  };
}

function frameOf(title: string, blob: Blob): HTMLIFrameElement {
  const frame = document.createElement("iframe");
  frame.title = title;
  frame.className = styles.form ?? "";
  frame.src = URL.createObjectURL(blob);
  return frame;
}

function drop(frame: HTMLIFrameElement): void {
  frame.remove();
  URL.revokeObjectURL(frame.src);
}
