const { withMainActivity } = require('expo/config-plugins');

const edit = require('./edit');

const IMPORT = 'import android.os.Build\n';
const CLASS = 'class MainActivity : ReactActivity() {\n';
const CREATE = '  override fun onCreate(savedInstanceState: Bundle?) {\n';
const CREATED = '    super.onCreate(null)\n';
const LINK = '    if (savedInstanceState != null || isFromHistory) intent.data = null\n\n';

/**
 * React Native asks the activity for the link that started the app. Where the system has ended the app since, Android gives
 * that link again, hours or days later, and a new one only to `onNewIntent`.
 */
module.exports = (config) =>
  withMainActivity(config, (project) => {
    edit(project.modResults, [
      [
        IMPORT,
        `import android.content.Intent
${IMPORT}import com.facebook.react.modules.network.OkHttpClientProvider
import okhttp3.Protocol
`,
      ],
      // Where two fingers touch a page that scrolls, Android may look for one that is already gone, and throw.
      [
        CLASS,
        `${CLASS}  override fun dispatchTouchEvent(event: android.view.MotionEvent): Boolean =
      try {
        super.dispatchTouchEvent(event)
      } catch (error: IllegalArgumentException) {
        true
      }

`,
      ],
      [
        CREATE,
        `  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

${CREATE}    val isFromHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
${LINK}`,
      ],
      // Over HTTP/2 all calls share a line. When it dies in silence, the next ones go down it, too, until the system gives it
      // up after a quarter of an hour. And while a recording goes up slowly, none is answered.
      [
        LINK,
        `${LINK}    val app = applicationContext
    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder(app).protocols(listOf(Protocol.HTTP_1_1)).build()
    }

`,
      ],
      // Until its version 58 Expo has Android 12 and 13 hand the start picture over to the app, and forgets it there when
      // somebody turns to another app meanwhile. So the system takes it away itself.
      [
        CREATED,
        `${CREATED}    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.TIRAMISU)
      splashScreen.clearOnExitAnimationListener()
`,
      ],
    ]);
    return project;
  });
