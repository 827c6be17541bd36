export * from "./engines";
export * from "./params";
export * from "./presets";
export * from "./strategies";
