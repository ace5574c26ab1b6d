const { AndroidConfig, withAndroidManifest, withAndroidStyles } = require('expo/config-plugins');

const ACTIVITY = 'com.razorpay.rn.custom.RazorpayPaymentActivity';
const THEME = 'PaymentScreen';

/** Newer Android versions draw every screen under the status bar. This theme keeps the gateway's screen below it. */
exports.withPaymentScreen = (config) =>
  withAndroidStyles(
    withAndroidManifest(config, (change) => {
      const app = AndroidConfig.Manifest.getMainApplicationOrThrow(change.modResults);
      app.activity = (app.activity ?? []).filter(({ $ }) => $['android:name'] !== ACTIVITY);
      app.activity.push({ $: { 'android:name': ACTIVITY, 'android:theme': `@style/${THEME}` } });
      return change;
    }),
    (change) => {
      const { resources } = change.modResults;
      resources.style = (resources.style ?? []).filter(({ $ }) => $.name !== THEME);
      resources.style.push({
        $: { name: THEME, parent: 'Theme.AppCompat.Light.NoActionBar' },
        item: [{ $: { name: 'android:fitsSystemWindows' }, _: 'true' }],
      });
      return change;
    },
  );
