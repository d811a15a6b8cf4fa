using System.Globalization;

namespace Kinloft.Client.Services;

/// The actions of one player on the disk, each in a file of its own.
public sealed class ClientActionLogStorage(int playerId)
{
    const string Extension = ".ca";

    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(ClientActionLogStorage));

    public int PlayerId => playerId;

    readonly string folder = Path.Combine(IOUtility.PersistentDataPath, "ClientActions", playerId.ToString(CultureInfo.InvariantCulture));

    public void Persist(ClientAction action)
    {
        logger.Trace("Persisting ClientAction {0}", action);
        LocalStorage.SaveObjectAsync(FilePath(action.Id), action, serializeInMainThread: true);
    }

    public void Delete(string? id) => LocalStorage.DeleteObject(FilePath(id));

    public void Purge() => Files.ForEach(LocalStorage.DeleteObject);

    /// Loads the actions, the oldest first. Unreadable files are deleted.
    public List<ClientAction> Load()
    {
        List<ClientAction> actions = [];
        foreach (string path in Files)
        {
            // Damaged file: it may still be readable as an action, but hardly as the one whose id is its name.
            if (LocalStorage.GetObject<ClientAction>(path) is { } action && FilePath(action.Id) == path)
            {
                actions.Add(action);
                continue;
            }
            logger.Error($"Failed to load persisted ClientAction from file {path} - deleting...");
            LocalStorage.DeleteObject(path);
        }
        return [.. actions.OrderBy(action => action.Timestamp)];
    }

    /// Moves all actions of another storage here, such as those that a guest recorded before he had an account.
    public void MoveActionsFrom(ClientActionLogStorage earlier)
    {
        foreach (var action in earlier.Load())
        {
            Persist(action);
            earlier.Delete(action.Id);
        }
    }

    List<string> Files => [.. LocalStorage.FilesIn(folder).Where(path => path.EndsWith(Extension, StringComparison.Ordinal))];

    string FilePath(string? id) => Path.Combine(folder, IOUtility.EncodeFileName(id ?? "") + Extension);
}
