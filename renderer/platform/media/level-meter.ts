const SILENCE_DB = -35;
const FULL_DB = -10;
/** Keeps a quiet room's murmur low, and leaves a raised voice room to show. */
const CURVE = 1.3;

/** Reads the loudness of this moment, from 0 for silence to 1. */
export function createLevelMeter(analyser: AnalyserNode): () => number {
  const samples = new Float32Array(analyser.fftSize);
  return () => {
    analyser.getFloatTimeDomainData(samples);
    const meanSquare = samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length;
    const decibels = 10 * Math.log10(meanSquare || Number.MIN_VALUE);
    const share = (decibels - SILENCE_DB) / (FULL_DB - SILENCE_DB);
    return Math.min(1, Math.max(0, share)) ** CURVE;
  };
}
