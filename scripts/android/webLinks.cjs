const { warnOnBuild } = require('./warnOnBuild.cjs');

/**
 * Links to the product's own host open the app. For this, the host must serve `/.well-known/assetlinks.json` with the
 * fingerprint of the app's signing key.
 */
exports.withWebLinks = (config) => {
  const base = process.env.EXPO_PUBLIC_BRANCH_LINK;
  if (!base?.startsWith('https:')) {
    return warnOnBuild(config, 'Links: no EXPO_PUBLIC_BRANCH_LINK, so only vontra:// opens the app.');
  }
  config.android.intentFilters = [
    ...(config.android.intentFilters ?? []),
    {
      action: 'VIEW',
      autoVerify: true,
      data: [{ scheme: 'https', host: new URL(base).host }],
      category: ['BROWSABLE', 'DEFAULT'],
    },
  ];
  return config;
};
