import android.app.ActivityManager;
import android.content.Intent;
import android.content.res.Configuration;
import android.os.Build;
import android.os.Bundle;
import android.view.View;
import android.webkit.WebSettings;
import android.webkit.WebView;

import androidx.activity.EdgeToEdge;
import androidx.core.view.ViewCompat;
import androidx.webkit.WebViewCompat;
import androidx.webkit.WebViewFeature;

import com.getcapacitor.BridgeActivity;
import com.getcapacitor.MessageHandler;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;

/**
 * Changes settings of Android and its web view that differ from a browser's. Each comment says what happens
 * without the change.
 */
public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        registerPlugin(OwnPageOnly.class);
        registerPlugin(PageAwake.class);
        // If the app is opened from the list of open apps, Android passes the first intent again, even days
        // later: the page of an old message would open each time. A new tap arrives through onNewIntent.
        if (savedInstanceState != null || isFromHistory(getIntent())) setIntent(new Intent());
        super.onCreate(savedInstanceState);
    }

    /** Whether the member opened the app from the list of open apps. */
    static boolean isFromHistory(Intent intent) {
        return (intent.getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
    }

    /**
     * Called by onCreate after the launch theme has been replaced. Earlier, its picture would stay behind the
     * page.
     */
    @Override
    protected void load() {
        // Capacitor tells the page how much room the phone's bars take. Up to Android 14 the window stays
        // between the bars by default, and the room for them would be taken twice.
        boolean toTheEdges = Build.VERSION.SDK_INT >= Build.VERSION_CODES.R;
        if (toTheEdges) EdgeToEdge.enable(this);
        super.load();
        // Up to Android 10 the window itself makes room for the bars and the keyboard, which Capacitor can't
        // know. It would take the keyboard's room once more, and leave none for the page.
        if (!toTheEdges) ViewCompat.setOnApplyWindowInsetsListener(getWindow().getDecorView(), null);
        setLetterSize(getResources().getConfiguration());
    }

    @Override
    public void onConfigurationChanged(Configuration phone) {
        super.onConfigurationChanged(phone);
        if (getBridge() != null) setLetterSize(phone);
    }

    /**
     * The viewer for documents is opened with FLAG_ACTIVITY_NO_HISTORY: without this change it closes when
     * another app or its own print window covers it.
     */
    @Override
    public void startActivity(Intent intent) {
        intent.removeFlags(Intent.FLAG_ACTIVITY_NO_HISTORY);
        super.startActivity(intent);
    }

    /**
     * Makes the page's root font size follow the letter size that the member has set on the phone, so that
     * everything in `rem` follows it. By default the web view enlarges only the texts, which breaks words and
     * cuts lines off.
     */
    private void setLetterSize(Configuration phone) {
        WebSettings settings = getBridge().getWebView().getSettings();
        settings.setTextZoom(100);
        settings.setDefaultFontSize(Math.round(16 * phone.fontScale));
    }

    /**
     * Lets only the app's own page call the plugins. With the screen off, positions reach the app only over
     * Capacitor's older bridge (`useLegacyBridge`). That bridge is open to every page, also to a video in a
     * frame, so it is replaced before the first page loads.
     */
    @CapacitorPlugin(name = "OwnPageOnly")
    public static class OwnPageOnly extends Plugin {

        @Override
        public void load() {
            WebView view = getBridge().getWebView();
            MessageHandler handler = new MessageHandler(getBridge(), view, null);
            view.removeJavascriptInterface("androidBridge");
            // The web view is too old for this. The app then only shows the page that asks for an update.
            if (!WebViewFeature.isFeatureSupported(WebViewFeature.WEB_MESSAGE_LISTENER)) return;
            WebViewCompat.addWebMessageListener(
                view,
                "androidBridge",
                getBridge().getAllowedOriginRules(),
                (from, message, origin, isMainFrame, reply) -> {
                    if (isMainFrame) handler.postMessage(message.getData());
                }
            );
        }
    }

    /**
     * Keeps the page running while it records an activity. A web view stops a page that has been invisible for
     * a minute: positions still arrive, but the app saves no more copies of the activity, and Android may end
     * the app. So while an activity is recorded, the page is told now and then, for a second, that it is
     * visible.
     */
    @CapacitorPlugin(name = "PageAwake")
    public static class PageAwake extends Plugin {

        private final Runnable wake = this::wakePage;

        @Override
        protected void handleOnStop() {
            getBridge().getWebView().postDelayed(wake, 30_000);
        }

        @Override
        protected void handleOnStart() {
            getBridge().getWebView().removeCallbacks(wake);
        }

        private void wakePage() {
            if (!isRecording()) return;
            WebView view = getBridge().getWebView();
            view.dispatchWindowVisibilityChanged(View.VISIBLE);
            // Take the window's real visibility: the member may have come back to the app.
            view.postDelayed(() -> view.dispatchWindowVisibilityChanged(view.getWindowVisibility()), 1000);
            view.postDelayed(wake, 30_000);
        }

        /** The recording of an activity is the app's only foreground service. */
        private boolean isRecording() {
            ActivityManager manager = getContext().getSystemService(ActivityManager.class);
            return manager.getRunningServices(Integer.MAX_VALUE).stream().anyMatch(service -> service.foreground);
        }
    }
}
