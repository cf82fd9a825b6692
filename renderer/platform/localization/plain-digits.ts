/** The digits of every script as 0 to 9, wherever they are typed: a Hindi, Persian or Japanese keyboard has its own. */
export function plainDigits(text: string): string {
  return text.replace(/(?!\d)\p{Nd}/gu, (digit) => {
    const code = digit.codePointAt(0) ?? 0;
    // Each script's ten stand in a row that begins with its zero.
    let zero = code;
    while (/\p{Nd}/u.test(String.fromCodePoint(zero - 1))) zero--;
    return String((code - zero) % 10);
  });
}

/** Nothing but the digits. */
export function digitsIn(text: string): string {
  return plainDigits(text).replace(/\D/g, "");
}
