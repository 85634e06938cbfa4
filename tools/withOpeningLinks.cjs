/** Makes Android report each deep link to the app once. React Native reads the link from the activity's intent. */
const { withMainActivity } = require('expo/config-plugins');

const IMPORT = 'import android.content.Intent\n';
const ON_CREATE = '    super.onCreate(null)\n';
/** Android recreates a killed activity with the intent that first launched it, whose link was opened long ago. */
const DROP_OLD_INTENT = `    if (savedInstanceState != null || (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) {
      intent = Intent(Intent.ACTION_MAIN)
    }
`;
/** A link that is tapped after the system killed the app arrives here, before JavaScript can listen for it. */
const ON_NEW_INTENT = `
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

module.exports = (config) =>
  withMainActivity(config, (mod) => {
    const { contents } = mod.modResults;
    if (contents.includes(ON_NEW_INTENT)) return mod;
    if (!contents.includes(ON_CREATE)) throw new Error(`MainActivity.kt lacks "${ON_CREATE.trim()}"`);
    mod.modResults.contents = contents
      .replace('import android.os.Build\n', `${IMPORT}import android.os.Build\n`)
      .replace(`${ON_CREATE}  }\n`, `${DROP_OLD_INTENT}${ON_CREATE}  }\n${ON_NEW_INTENT}`);
    return mod;
  });
