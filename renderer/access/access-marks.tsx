/*
 * Turns access rows into small icons and lays them out as a fan of cards or as a strip. Rows that
 * are switched on become marks with an id and an icon, followed by one lock when there are vault
 * items. Both layouts pass their marks through the same limit, which gives the last place to a
 * count when there are too many.
 */
import { type CSSProperties, type ReactNode, useState } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { connectorBrandKey } from "@/renderer/connectors/connector-account";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { LocationIcon, LockIcon, MemoryIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { DEVICE_COPY } from "./access-copy";
import styles from "./access-marks.module.css";
import type { AccessRow } from "./access-rows";

/** One of the small pictures that stand for what is on, or for who is in the chat. */
export type AccessMark = Readonly<{ id: string; icon: ReactNode }>;

export function accessMarks(rows: readonly AccessRow[], hasVaultItems: boolean, size = 26): AccessMark[] {
  const marks = rows.filter(({ isEnabled }) => isEnabled).map((row) => markOf(row, size));
  return hasVaultItems ? [...marks, { id: "wallet", icon: <LockIcon size={size} /> }] : marks;
}

/**
 * The ids serve as React keys in both layouts. An account takes its row's key and not its
 * provider, so that two accounts of one provider stay apart.
 */
function markOf(row: AccessRow, size: number): AccessMark {
  if (row.kind === "memory") return { id: "memory", icon: <MemoryIcon size={size} /> };
  if (row.kind === "location") return { id: "location", icon: <LocationIcon size={size} /> };
  if (row.kind === "account") {
    const brand = connectorBrandKey(row.provider, [row.account]);
    // A logo fills less of its square than an icon.
    return { id: row.key, icon: <BrandLogo brand={brand} size={size + 4} /> };
  }
  const { Icon } = DEVICE_COPY[row.device];
  return { id: row.device, icon: <Icon size={size} /> };
}

const MOST_CARDS = 5;
const CARD_TURN_DEG = 14;
const ARC_RADIUS_PX = 160;
const CARD_DELAY_MS = 40;

type FanProps = Readonly<{ marks: readonly AccessMark[]; isRound?: boolean }>;

/** The marks as a hand of cards. */
export function AccessMarksFan({ marks, isRound = false }: FanProps) {
  // An empty hand still shows one card, the lock.
  const cards = marks.length > 0 ? withinRoom(marks, MOST_CARDS) : [NOTHING_ON];
  // Half the spread between the outermost cards, in radians. Five cards give 2 × 14 = 28 degrees
  // to either side, a single card gives 0.
  const halfAngle = (((cards.length - 1) / 2) * CARD_TURN_DEG * Math.PI) / 180;
  // On a circle of this radius the outer cards hang lower than the middle one. Moving the fan up
  // by half that drop centers it: about 9 px for five cards, nothing for one.
  const lift = (ARC_RADIUS_PX * (1 - Math.cos(halfAngle))) / 2;
  return (
    <div aria-hidden className={styles.fan} style={{ translate: `0 ${-lift}px` }}>
      {cards.map(({ id, icon }, index) => (
        <AccessFanCard key={id} index={index} count={cards.length} isRound={isRound}>
          {icon}
        </AccessFanCard>
      ))}
    </div>
  );
}

const NOTHING_ON: AccessMark = { id: "nothing", icon: <LockIcon size={26} /> };

type CardProps = Readonly<{ index: number; count: number; isRound: boolean; children: ReactNode }>;

function AccessFanCard({ index, count, isRound, children }: CardProps) {
  // A card that moves along must not arrive anew.
  const [delayMs] = useState(index * CARD_DELAY_MS);
  // The distance from the middle, in cards: -2 to 2 for five, -1.5 to 1.5 for four. It sets the
  // turn and the stacking, where the middle card lies on top. Doubling before rounding keeps half
  // steps apart, so four cards get 5, 7, 7, 5.
  const offset = index - (count - 1) / 2;
  return (
    <span
      className={styles.card}
      data-round={isRound || undefined}
      style={
        {
          "--radius": `${ARC_RADIUS_PX}px`,
          rotate: `${offset * CARD_TURN_DEG}deg`,
          zIndex: Math.round((count - Math.abs(offset)) * 2),
          animationDelay: `${delayMs}ms`,
        } as CSSProperties
      }
    >
      {children}
    </span>
  );
}

const MOST_IN_STRIP = 6;

/** The marks in a row's end. */
export function AccessMarksStrip({ marks }: Readonly<{ marks: readonly AccessMark[] }>) {
  return (
    <span aria-hidden className={styles.strip}>
      {withinRoom(marks, MOST_IN_STRIP).map(({ id, icon }) => (
        <span key={id} className={styles.frame}>
          {icon}
        </span>
      ))}
    </span>
  );
}

/** The last place tells how many more there are. */
function withinRoom(marks: readonly AccessMark[], room: number): readonly AccessMark[] {
  if (marks.length <= room) return marks;
  // The counter takes a place itself. Eight marks in a room of five show four and a count of 4;
  // exactly five are shown in full.
  const shown = marks.slice(0, room - 1);
  const rest = rendererCopy["avatar.overflow"]({ count: marks.length - shown.length });
  return [...shown, { id: "more", icon: <AnimatedText variant="count">{rest}</AnimatedText> }];
}
