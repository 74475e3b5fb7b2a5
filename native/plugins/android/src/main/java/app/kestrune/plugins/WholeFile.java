package app.kestrune.plugins;

import java.io.File;
import java.io.FileOutputStream;
import java.io.IOException;
import java.nio.charset.StandardCharsets;

final class WholeFile {
    /** Writes, syncs and renames, so that a crash at any point leaves the old text or the new one. */
    static void replace(File file, String text) throws IOException {
        File part = new File(file.getPath() + ".part");
        file.getParentFile().mkdirs();
        try {
            try (FileOutputStream out = new FileOutputStream(part)) {
                out.write(text.getBytes(StandardCharsets.UTF_8));
                out.getFD().sync();
            }
            if (!part.renameTo(file)) throw new IOException("Cannot replace " + file.getName());
        } catch (IOException failure) {
            // Left behind on a full device, it would take the room that smaller files need.
            part.delete();
            throw failure;
        }
    }
}
