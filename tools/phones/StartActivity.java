import android.app.Activity;
import android.content.Intent;
import android.os.Bundle;

/**
 * What the app's icon and its messages open. Whenever Android opens MainActivity, it closes all that lies
 * over it: a consultation, a partner's form. So the icon of an app that runs just brings it to the front.
 */
public class StartActivity extends Activity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        Intent app = new Intent(this, MainActivity.class);
        if (!MainActivity.isFromHistory(getIntent())) app.putExtras(getIntent());
        boolean byMessage = app.hasExtra("google.message_id");
        if (isTaskRoot() || byMessage) startActivity(app);
        finish();
    }
}
