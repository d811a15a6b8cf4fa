using Stage;

namespace Kinloft.Client.Services;

/// Shares the player between builds with and without developer tools, which store their files in different environments. A build whose environment has no
/// player copies the other's.
public static class PlayerMigration
{
    /// Names of the copied files and folders, which are the same in both environments.
    static readonly string[] files =
    [
        "DiskBasedCacheDirectory", "brindlewisp", "ClientActions", "zq-config-v1.dat", "CachedStorefronts-v3.dat", "PStates-v1.dat",
    ];

    /// Copies the player to another environment if that has none, and returns the environment to use. If copying fails, that is the old one, and the next start
    /// tries again. Has to run before the services start.
    public static string Migrate(string from, string to)
    {
        if (Has(to) || !Has(from)) return to;
        try
        {
            foreach (string file in files)
            {
                string target = Path.Combine(Folders.Data, to, file);
                // Leftovers: files in an environment without a player are outdated.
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
        Preferences.RenamePrefix($"{from}.", $"{to}.");
        return to;
    }

    static bool Has(string environment) => Preferences.Has($"{environment}.{ClientIdentifier.ClientIdPrefsKey}");

    static void Copy(string from, string to)
    {
        if (Directory.Exists(from))
            foreach (string below in Directory.GetFileSystemEntries(from)) Copy(below, Path.Combine(to, Path.GetFileName(below)));
        else if (File.Exists(from)) AtomicFile.Write(to, File.ReadAllBytes(from));
    }
}
