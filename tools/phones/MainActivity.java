import android.os.Bundle;
import android.webkit.WebView;

import androidx.webkit.WebViewCompat;
import androidx.webkit.WebViewFeature;

import com.getcapacitor.BridgeActivity;
import com.getcapacitor.MessageHandler;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        registerPlugin(OwnPageOnly.class);
        super.onCreate(savedInstanceState);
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
}
