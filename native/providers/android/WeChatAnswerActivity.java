package com.helan.providers;

import android.app.Activity;
import android.content.Intent;
import android.os.Bundle;

/** WeChat answers by starting an activity. This one shows nothing; the manifest gives it the names that WeChat expects. */
public class WeChatAnswerActivity extends Activity {

    @Override
    protected void onCreate(Bundle state) {
        super.onCreate(state);
        if (!ShopProvidersPlugin.receive(getIntent())) reopenApp();
        finish();
    }

    /** The system has ended the app while the user was in WeChat. */
    private void reopenApp() {
        Intent launch = getPackageManager().getLaunchIntentForPackage(getPackageName());
        if (launch != null) startActivity(launch);
    }
}
