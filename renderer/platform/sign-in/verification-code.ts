export const CODE_LENGTH = 6;

export function isVerificationCode(text: string): boolean {
  return text.length === CODE_LENGTH && /^[0-9]+$/.test(text);
}
