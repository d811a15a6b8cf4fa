using Stage;

namespace Kinloft.Client.Services;

/// Protects packages from deletion while their files are read. A lock has no owner: a single release unlocks the package for everybody.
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

/// A lock on the key that lasts until it is disposed.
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

/// Waits for the lock and acquires it: `var request = locker.RequestFileLock("rose"); yield return request; using var held = request.Lock;`
public sealed class DownloadableContentFileLockRequest : Wait
{
    readonly IFileLocker fileLocker;
    readonly string key;

    public DownloadableContentFileLockRequest(IFileLocker fileLocker, string key)
    {
        (this.fileLocker, this.key) = (fileLocker, key);
        TryGetLock();
    }

    /// The lock, or null while somebody else holds it.
    public DownloadableContentFileLock? Lock { get; private set; }

    public override bool IsOver => Lock is not null || TryGetLock();

    bool TryGetLock()
    {
        if (fileLocker.IsItemLocked(key)) return false;
        Lock = new(fileLocker, key);
        return true;
    }
}
