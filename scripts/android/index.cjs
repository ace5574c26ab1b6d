// Changes to the native Android project that app.json can't express. A service without its key or file is left out of
// the build, with a warning.
const { withVisibleApps } = require('./visibleApps.cjs');
const { withMainWindow } = require('./mainWindow.cjs');
const { withNotificationIcon } = require('./notificationIcon.cjs');
const { withBuildMemory } = require('./buildMemory.cjs');
const { withLibraryRules } = require('./libraryRules.cjs');
const { withMeasuredLineBreaks } = require('./lineBreaks.cjs');
const { withPaymentScreen } = require('./paymentScreen.cjs');
const { withRequestsSentOnce } = require('./sentOnce.cjs');
const { withWebLinks } = require('./webLinks.cjs');
const { withAttribution, withEngagement, withMessaging } = require('./services.cjs');

const STEPS = [
  withVisibleApps,
  withMainWindow,
  withNotificationIcon,
  withBuildMemory,
  withLibraryRules,
  withMeasuredLineBreaks,
  withPaymentScreen,
  withRequestsSentOnce,
  withWebLinks,
  withAttribution,
  withMessaging,
  withEngagement,
];

module.exports = (config) => STEPS.reduce((done, step) => step(done), config);
