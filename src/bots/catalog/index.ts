export * from "./engines";
export * from "./paramLimits";
export * from "./presets";
export * from "./strategies";
