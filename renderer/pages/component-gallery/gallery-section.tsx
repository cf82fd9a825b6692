import type { CSSProperties, ReactNode } from "react";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import styles from "./gallery-section.module.css";

type SectionProps = Readonly<{ title: string; intro?: string; children: ReactNode }>;

/** What a file in `sections/` renders from its default export. The file's name is its place in the address. */
export function GallerySection({ title, intro, children }: SectionProps) {
  return (
    <section className={styles.section}>
      <PageHeader intro={intro}>{title}</PageHeader>
      {children}
    </section>
  );
}

type ExampleProps = Readonly<{
  title: string;
  /** What to try, or what the picture can't show. */
  note?: string;
  /** A wrapping `row`, a `column` as wide as a form, a `grid` of equal cells, or `bare` without padding. */
  layout?: "row" | "column" | "grid" | "bare";
  /** `media` is a colourful ground for glass. */
  ground?: "surface" | "canvas" | "media";
  style?: CSSProperties;
  children: ReactNode;
}>;

/** One control in its states, on a stage. */
export function Example({ title, note, layout = "row", ground = "surface", style, children }: ExampleProps) {
  return (
    <div>
      <h3 className={styles.title}>{title}</h3>
      {note && <p className={styles.note}>{note}</p>}
      <div data-layout={layout} data-ground={ground} className={styles.stage} style={style}>
        {children}
      </div>
    </div>
  );
}

/** Keeps a few things on one line of an example. */
export function Row({ children }: Readonly<{ children: ReactNode }>) {
  return <div className={styles.row}>{children}</div>;
}

/** One state with its name below, where the state doesn't name itself. */
export function Specimen({ label, children }: Readonly<{ label: string; children: ReactNode }>) {
  return (
    <div className={styles.specimen}>
      {children}
      <span className={styles.caption}>{label}</span>
    </div>
  );
}

type DialProps = Readonly<{
  label: string;
  min?: number;
  max: number;
  step?: number;
  value: number;
  onValueChange(value: number): void;
}>;

/** Holds a drawing at a time or a tilt. */
export function Dial({ label, onValueChange, ...range }: DialProps) {
  return (
    <label>
      {`${label} `}
      <input type="range" {...range} onChange={({ target }) => onValueChange(target.valueAsNumber)} />
    </label>
  );
}
