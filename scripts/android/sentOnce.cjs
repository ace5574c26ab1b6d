const { copyFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod, withMainApplication } = require('expo/config-plugins');

const CALL = 'SentOnce.install()';

/** Installs `SentOnce.java`, which keeps Android's HTTP client from sending a request with a body twice. */
exports.withRequestsSentOnce = (config) =>
  withMainApplication(
    withDangerousMod(config, [
      'android',
      (change) => {
        const folder = join(change.modRequest.platformProjectRoot, 'app/src/main/java/in/vontra/app');
        copyFileSync(join(__dirname, 'SentOnce.java'), join(folder, 'SentOnce.java'));
        return change;
      },
    ]),
    (change) => {
      const { contents } = change.modResults;
      if (contents.includes(CALL)) return change;
      const changed = contents.replace(/^( *)super\.onCreate\(\)$/m, `$&\n$1${CALL}`);
      if (changed === contents) throw new Error('MainApplication has no call of super.onCreate().');
      change.modResults.contents = changed;
      return change;
    },
  );
