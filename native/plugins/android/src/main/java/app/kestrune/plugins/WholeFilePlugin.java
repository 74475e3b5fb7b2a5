package app.kestrune.plugins;

import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;
import java.io.IOException;

/** Writes save files. The Filesystem plugin writes in place, and its rename deletes the target first: a crash there loses a save. */
@CapacitorPlugin(name = "WholeFile")
public class WholeFilePlugin extends Plugin {
    @PluginMethod
    public void write(PluginCall call) {
        try {
            WholeFile.replace(new File(getContext().getFilesDir(), call.getString("path")), call.getString("text"));
            call.resolve();
        } catch (IOException failure) {
            call.reject(failure.getMessage(), failure);
        }
    }
}
