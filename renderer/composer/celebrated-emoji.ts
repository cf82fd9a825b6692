/** A message with one of these was written to celebrate. */
const PARTY = /🎉|🎊|🥳|🎂|🎈|🥂|🍾|🏆/u;

/** The emoji that a sent text throws up over the composer. */
export function celebratedEmoji(text: string): string | undefined {
  return PARTY.exec(text)?.[0];
}
