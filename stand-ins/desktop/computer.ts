/** Under another name, the client runs on a computer that was set up from the first, with all of its data. */
export const computer = process.env.VESK_COMPUTER ?? "";
