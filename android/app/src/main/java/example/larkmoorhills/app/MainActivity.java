package example.larkmoorhills.app;

import android.app.NotificationChannel;
import android.app.NotificationManager;
import android.os.Bundle;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        EdgeToEdge.enable(this);
        nameNotifications();
    }

    /** Players find the channel in their phone's settings, where the plug-in calls it "Default". */
    private void nameNotifications() {
        NotificationManager notifications = getSystemService(NotificationManager.class);
        NotificationChannel channel = notifications.getNotificationChannel("default");
        if (channel == null) return;
        channel.setName(getString(R.string.notifications));
        channel.setDescription(null);
        notifications.createNotificationChannel(channel);
    }
}
