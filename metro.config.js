const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// Each module starts when it is first used, so the first screen doesn't wait for the others.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// Chinese as it stands takes half the room of its escapes.
config.transformer.minifierConfig.output.ascii_only = false;

// The site's host is built into the code, so what was built for another one can't be used again.
config.cacheVersion = process.env.EXPO_PUBLIC_SITE_HOST;

// While developing, the bundler's server answers for the site too: one address, as in real life.
config.server.enhanceMiddleware = (bundler) => {
  require("tsx/cjs");
  const { getRequestListener } = require("@hono/node-server");
  const { createApi } = require("./site/app");
  const api = getRequestListener(createApi().fetch);
  return (request, response, next) =>
    request.url.startsWith("/api/") ? api(request, response) : bundler(request, response, next);
};

module.exports = config;
