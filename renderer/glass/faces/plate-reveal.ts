/** How a plate goes away: from its edge inwards, as far as `plateEdgeReveal` says. */
export const PLATE_REVEAL = {
  key: "vesk-backplate-edge-v1",
  declarations: "uniform float plateEdgeReveal;\nuniform float plateRadius;\n",
  after: `
    vec2 plateCorner = abs(vMapUv - 0.5) - (0.5 - plateRadius);
    float plateDistance =
      length(max(plateCorner, 0.0)) + min(max(plateCorner.x, plateCorner.y), 0.0) - plateRadius;
    artwork.a *= 1.0 - plateEdgeReveal * smoothstep(-0.18, -0.02, plateDistance);`,
};
