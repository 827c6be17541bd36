/** A component that the React Compiler can't follow would be drawn anew with every price: it fails the build. */
module.exports = (api) => {
  api.cache(true);
  return {
    presets: [["babel-preset-expo", { "react-compiler": { panicThreshold: "all_errors" } }]],
  };
};
