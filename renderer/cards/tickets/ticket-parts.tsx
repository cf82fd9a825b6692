import type { ReactNode } from "react";
import { siteOf } from "@/renderer/chat/model/link-preview";
import styles from "./ticket-parts.module.css";

type Content = Readonly<{ children?: ReactNode }>;

/** A value under its caption. */
export function TicketFigure({ label, children }: Content & Readonly<{ label: string }>) {
  return (
    <span className={styles.figure}>
      <TicketCaption>{label}</TicketCaption>
      {children}
    </span>
  );
}

export function TicketFigureGroup({ children }: Content) {
  return <span className={styles.figures}>{children}</span>;
}

export function TicketCaption({ children }: Content) {
  return <span className={styles.caption}>{children}</span>;
}

/** Airport codes, times and prices. */
export function TicketLargeText({ children }: Content) {
  return <span className={styles.large}>{children}</span>;
}

/** In the ticket's own colour when `toned`, as its status is. */
export function TicketBadge({ toned = false, children }: Content & Readonly<{ toned?: boolean }>) {
  return (
    <span className={styles.badge} data-toned={toned || undefined}>
      {children}
    </span>
  );
}

/** A part of a details sheet. */
export function TicketSection({ title, children }: Content & Readonly<{ title?: string }>) {
  return (
    <section className={styles.section}>
      {title && <h3 className={styles.heading}>{title}</h3>}
      {children}
    </section>
  );
}

type Words = Readonly<{ title: string; text: string | undefined }>;

/** A section of words, with their own line breaks. Without any there is no section. */
export function TicketText({ title, text }: Words) {
  if (!text) return null;
  return (
    <TicketSection title={title}>
      <p className={styles.text} dir="auto">
        {text}
      </p>
    </TicketSection>
  );
}

/** What holds for a booking, each by its title. What has no text is left out. */
export function TicketTerms({ terms }: Readonly<{ terms: readonly Words[] }>) {
  return (
    <dl className={styles.terms}>
      {terms.map(
        ({ title, text }) =>
          text && (
            <div key={title}>
              <dt>{title}</dt>
              <dd className={styles.text} dir="auto">
                {text}
              </dd>
            </div>
          ),
      )}
    </dl>
  );
}

type SourceProps = Content & Readonly<{ url: string | undefined; label: string }>;

/** Where an offer was seen, and what else to know of it. */
export function TicketSource({ url, label, children }: SourceProps) {
  return (
    <footer className={styles.source}>
      {url && (
        <>
          <a href={url} target="_blank" rel="noopener noreferrer">
            {label}
          </a>
          <TicketCaption>{siteOf(url)}</TicketCaption>
        </>
      )}
      {children}
    </footer>
  );
}

type PriceLineProps = Readonly<{
  label: ReactNode;
  value: ReactNode;
  note?: ReactNode;
  /** The total. */
  strong?: boolean;
}>;

export function TicketPriceLine({ label, value, note, strong = false }: PriceLineProps) {
  return (
    <div className={styles.priceLine} data-strong={strong || undefined}>
      <span className={styles.priceLabel}>
        {label}
        {note && <TicketCaption>{note}</TicketCaption>}
      </span>
      <span className={styles.price}>{value}</span>
    </div>
  );
}
