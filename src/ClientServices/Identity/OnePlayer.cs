using Stage;

namespace Kinloft.Client.Services;

/// Games with and without the developers' tools keep the services' files apart, but a folder has one player: whichever game finds none takes over the other's.
public static class OnePlayer
{
    /// As they are called in either place.
    static readonly string[] files =
    [
        "DiskBasedCacheDirectory", "brindlewisp", "ClientActions", "zq-config-v1.dat", "CachedStorefronts-v3.dat", "PStates-v1.dat",
    ];

    /// Before the services begin. They know the two by the names of their environments. Tells where the player is from now on: whoever can't be moved
    /// stays where he was, until a later run can.
    public static string TakeOver(string from, string to)
    {
        if (Has(to) || !Has(from)) return to;
        try
        {
            foreach (string file in files)
            {
                string target = Path.Combine(Folders.Data, to, file);
                // What is left there from an earlier time is out of date.
                if (Directory.Exists(target)) Directory.Delete(target, recursive: true);
                else if (File.Exists(target)) File.Delete(target);
                Copy(Path.Combine(Folders.Data, from, file), target);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Output.Exception(exception, "The folder's player can't be taken over");
            return from;
        }
        Preferences.Rename($"{from}.", $"{to}.");
        return to;
    }

    static bool Has(string environment) => Preferences.Has($"{environment}.{ClientIdentifier.ClientIdPrefsKey}");

    static void Copy(string from, string to)
    {
        if (Directory.Exists(from))
            foreach (string below in Directory.GetFileSystemEntries(from)) Copy(below, Path.Combine(to, Path.GetFileName(below)));
        else if (File.Exists(from)) WholeFile.Write(to, File.ReadAllBytes(from));
    }
}
