import android.app.Activity;
import android.content.Intent;
import android.os.Bundle;

/**
 * Opened by the app's icon and by its messages. Whenever Android opens MainActivity, it closes everything above
 * it, such as a consultation or a partner's form. So if the app is running, its icon only brings it to the
 * front.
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
