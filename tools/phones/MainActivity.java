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

/** Tells Android and its web view what browsers do by themselves: each step says what happens without it. */
public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        registerPlugin(OwnPageOnly.class);
        registerPlugin(PageAwake.class);
        // Android hands over what first opened the app also when it brings the app back, days later: the
        // page of an old message would open again and again. A new tap comes through onNewIntent.
        if (savedInstanceState != null || isFromHistory(getIntent())) setIntent(new Intent());
        super.onCreate(savedInstanceState);
    }

    /** Whether the member came by the list of open apps. */
    static boolean isFromHistory(Intent intent) {
        return (intent.getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
    }

    /** Called by onCreate once the launch theme, whose picture would stay behind the page, is gone. */
    @Override
    protected void load() {
        // Capacitor tells the page how much room the phone's bars take. Up to Android 14 the window stays
        // between them unless told otherwise, and each bar would take its room twice.
        boolean toTheEdges = Build.VERSION.SDK_INT >= Build.VERSION_CODES.R;
        if (toTheEdges) EdgeToEdge.enable(this);
        super.load();
        // Up to Android 10 the window itself makes room for bars and keyboard, and Capacitor can't tell:
        // it would take the keyboard's room once more, and leave nothing of the page.
        if (!toTheEdges) ViewCompat.setOnApplyWindowInsetsListener(getWindow().getDecorView(), null);
        setLetterSize(getResources().getConfiguration());
    }

    @Override
    public void onConfigurationChanged(Configuration phone) {
        super.onConfigurationChanged(phone);
        if (getBridge() != null) setLetterSize(phone);
    }

    /** Documents: their viewer would end as soon as something covers it, another app or its own print window. */
    @Override
    public void startActivity(Intent intent) {
        intent.removeFlags(Intent.FLAG_ACTIVITY_NO_HISTORY);
        super.startActivity(intent);
    }

    /**
     * A web view enlarges all letters behind the page's back, which then breaks words and cuts lines off.
     * As the size that a page starts from, the phone's choice reaches all that is measured in `rem`.
     */
    private void setLetterSize(Configuration phone) {
        WebSettings settings = getBridge().getWebView().getSettings();
        settings.setTextZoom(100);
        settings.setDefaultFontSize(Math.round(16 * phone.fontScale));
    }

    /**
     * Positions reach the app with the screen off only over Capacitor's older bridge, which is open to
     * every page, also to a video in a frame. Its way in is replaced before the first page loads: only
     * the app itself may ask for something.
     */
    @CapacitorPlugin(name = "OwnPageOnly")
    public static class OwnPageOnly extends Plugin {

        @Override
        public void load() {
            WebView view = getBridge().getWebView();
            MessageHandler handler = new MessageHandler(getBridge(), view, null);
            view.removeJavascriptInterface("androidBridge");
            // Without it the phone's web view is so old that the app just asks for a newer one.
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
     * A web view stops a page that nobody has seen for a minute: places still reach it, but no copy is made
     * any more of the activity being recorded, and Android may end the app on the way. So while one is
     * recorded, the page is told now and then, for a second, that it is seen.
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
            // The member may be back by then.
            view.postDelayed(() -> view.dispatchWindowVisibilityChanged(view.getWindowVisibility()), 1000);
            view.postDelayed(wake, 30_000);
        }

        /** No other service of the app runs in the foreground. */
        private boolean isRecording() {
            ActivityManager manager = getContext().getSystemService(ActivityManager.class);
            return manager.getRunningServices(Integer.MAX_VALUE).stream().anyMatch(service -> service.foreground);
        }
    }
}
