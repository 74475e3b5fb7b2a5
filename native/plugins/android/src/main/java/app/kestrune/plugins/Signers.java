package app.kestrune.plugins;

import java.util.Arrays;
import java.util.HashSet;

final class Signers {
    /** Whether both hold the same certificates, in any order. An unsigned package matches none. */
    static <T> boolean same(T[] own, T[] other) {
        if (own == null || other == null || own.length == 0) return false;
        return new HashSet<>(Arrays.asList(own)).equals(new HashSet<>(Arrays.asList(other)));
    }
}
