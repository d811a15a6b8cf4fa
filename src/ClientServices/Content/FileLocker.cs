using Stage;

namespace Kinloft.Client.Services;

/// Keeps deletions away from what somebody reads. A lock has no owner: whoever releases it opens it for all.
public interface IFileLocker
{
    DownloadableContentFileLockRequest RequestFileLock(string key);
    bool IsItemLocked(string key);
    void LockItem(string key);
    void ReleaseLock(string key);
}

public class FileLocker : IFileLocker
{
    readonly HashSet<string> fileLockedItems = [];

    public DownloadableContentFileLockRequest RequestFileLock(string key) => new(this, key);

    public bool IsItemLocked(string key) => fileLockedItems.Contains(key);
    public void LockItem(string key) => fileLockedItems.Add(key);
    public void ReleaseLock(string key) => fileLockedItems.Remove(key);
}

/// Locks the key for as long as it isn't disposed.
public sealed class DownloadableContentFileLock : IDisposable
{
    readonly IFileLocker fileLocker;
    readonly string key;

    public DownloadableContentFileLock(IFileLocker fileLocker, string key)
    {
        (this.fileLocker, this.key) = (fileLocker, key);
        fileLocker.LockItem(key);
    }

    public void Dispose() => fileLocker.ReleaseLock(key);
}

/// Over once nobody else holds the lock: `var request = locker.RequestFileLock("rose"); yield return request; using var held = request.Lock;`
public sealed class DownloadableContentFileLockRequest : Wait
{
    readonly IFileLocker fileLocker;
    readonly string key;

    public DownloadableContentFileLockRequest(IFileLocker fileLocker, string key)
    {
        (this.fileLocker, this.key) = (fileLocker, key);
        TryGetLock();
    }

    /// Null as long as somebody else has it.
    public DownloadableContentFileLock? Lock { get; private set; }

    public override bool IsOver => Lock is not null || TryGetLock();

    bool TryGetLock()
    {
        if (fileLocker.IsItemLocked(key)) return false;
        Lock = new(fileLocker, key);
        return true;
    }
}
