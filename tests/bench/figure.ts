/** One measured number, and the one of the same run to compare it with. */
export type Figure = Readonly<{ name: string; unit: string; value: number; baseline: number }>;
