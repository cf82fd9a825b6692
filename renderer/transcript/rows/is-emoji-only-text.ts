const MOST_EMOJI = 3;

// Spelled out, since `\p{RGI_Emoji}` takes several frames to compile. Some keyboards leave out the selector that makes
// a sign such as ❤ an emoji; only ©, ® and ™ stay text without it.
const PICTURE = String.raw`(?![©®™](?!\uFE0F))\p{Extended_Pictographic}\uFE0F?\p{Emoji_Modifier}?[\u{E0020}-\u{E007F}]*`;
const FLAG = String.raw`\p{Regional_Indicator}{2}`;
const KEYCAP = String.raw`[#*\d]\uFE0F?\u20E3`;
const EMOJI = String.raw`(?:${PICTURE}(?:\u200D${PICTURE})*|${FLAG}|${KEYCAP})`;
const FEW_EMOJI = new RegExp(String.raw`^\s*(?:${EMOJI}\s*){1,${MOST_EMOJI}}$`, "u");

/** Whether a text is a few emoji and nothing else, and so is drawn large. */
export function isEmojiOnlyText(text: string): boolean {
  return FEW_EMOJI.test(text);
}
