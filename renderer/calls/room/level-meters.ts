const WINDOW_SAMPLES = 512;

export type LevelMeters = Readonly<{
  /** The root mean square of this moment, from 0 to 1. */
  level(identity: string): number;
  /** Lets go of microphones that are no longer there. */
  sweep(): void;
}>;

type Meter = Readonly<{
  track: MediaStreamTrack;
  source: MediaStreamAudioSourceNode;
  analyser: AnalyserNode;
}>;

/** Measures how loud members are, and only those whose level somebody asks for. They end with the context. */
export function createLevelMeters(
  context: AudioContext,
  microphoneOf: (identity: string) => MediaStreamTrack | undefined,
): LevelMeters {
  const meters = new Map<string, Meter>();
  const samples = new Float32Array(WINDOW_SAMPLES);

  return {
    level(identity) {
      const track = microphoneOf(identity);
      if (meters.get(identity)?.track !== track) drop(identity);
      if (!track) return 0;
      const { analyser } = meters.get(identity) ?? measure(identity, track);
      analyser.getFloatTimeDomainData(samples);
      const power = samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length;
      return Math.min(1, Math.sqrt(power));
    },
    sweep() {
      for (const [identity, { track }] of meters) if (microphoneOf(identity) !== track) drop(identity);
    },
  };

  function measure(identity: string, track: MediaStreamTrack): Meter {
    const source = new MediaStreamAudioSourceNode(context, { mediaStream: new MediaStream([track]) });
    const analyser = new AnalyserNode(context, { fftSize: WINDOW_SAMPLES });
    source.connect(analyser);
    const meter = { track, source, analyser };
    meters.set(identity, meter);
    return meter;
  }

  function drop(identity: string): void {
    meters.get(identity)?.source.disconnect();
    meters.delete(identity);
  }
}
