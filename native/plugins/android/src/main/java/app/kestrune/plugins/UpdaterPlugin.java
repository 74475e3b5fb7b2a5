package app.kestrune.plugins;

import android.content.Context;
import android.content.Intent;
import android.content.pm.ApplicationInfo;
import android.content.pm.PackageInfo;
import android.content.pm.PackageManager;
import android.net.Uri;
import androidx.core.content.FileProvider;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;

/** The native side of `platform/updater.ts`. The deprecated calls are the ones that every supported Android has. */
@CapacitorPlugin(name = "Updater")
@SuppressWarnings("deprecation")
public class UpdaterPlugin extends Plugin {
    private static final String PACKAGE_TYPE = "application/vnd.android.package-archive";

    @PluginMethod
    public void getInfo(PluginCall call) {
        try {
            JSObject info = new JSObject();
            info.put("isDebugBuild", (getContext().getApplicationInfo().flags & ApplicationInfo.FLAG_DEBUGGABLE) != 0);
            info.put("versionCode", installed().versionCode);
            call.resolve(info);
        } catch (Exception failure) {
            call.reject(failure.getMessage(), failure);
        }
    }

    /** Opens the system's installer, but only for a package with this app's name and signers. */
    @PluginMethod
    public void install(PluginCall call) {
        try {
            File file = new File(call.getString("path", ""));
            if (!isThisApp(file)) {
                call.reject("The package is not signed like this app.");
                return;
            }
            openInstaller(file);
            call.resolve();
        } catch (Exception failure) {
            call.reject(failure.getMessage(), failure);
        }
    }

    private boolean isThisApp(File file) throws PackageManager.NameNotFoundException {
        PackageInfo own = installed();
        PackageInfo offered = getContext().getPackageManager().getPackageArchiveInfo(file.getPath(), PackageManager.GET_SIGNATURES);
        return offered != null && own.packageName.equals(offered.packageName) && Signers.same(own.signatures, offered.signatures);
    }

    private void openInstaller(File file) {
        Context context = getContext();
        Uri address = FileProvider.getUriForFile(context, context.getPackageName() + ".fileprovider", file);
        Intent open = new Intent(Intent.ACTION_VIEW);
        open.setDataAndType(address, PACKAGE_TYPE);
        open.addFlags(Intent.FLAG_GRANT_READ_URI_PERMISSION | Intent.FLAG_ACTIVITY_NEW_TASK);
        context.startActivity(open);
    }

    private PackageInfo installed() throws PackageManager.NameNotFoundException {
        return getContext().getPackageManager().getPackageInfo(getContext().getPackageName(), PackageManager.GET_SIGNATURES);
    }
}
