namespace Hollyrest;

/// A flag file of the player that is also stored on the server.
public class SaveData(string location) : ISyncable
{
    public virtual bool IsDirty { get; set; }
    public virtual bool IsSyncing { get; set; }
    public virtual string Filename { get; } = location;

    public virtual Task PullFlags() => RemoteStorage.PullFlags(this);
    public virtual Task PushFlags() => RemoteStorage.PushFlags(this);

    public virtual T GetFlag<T>(string key, T fallback) => LocalStorage.GetFlag(Filename, key, fallback)!;
    public virtual void SaveFlag<T>(string key, T value) => IsDirty |= LocalStorage.SaveFlag(Filename, key, value);
}

/// A flag file that only the server changes: what the game saves in it stays on the device.
public class ReadOnlyServerData(string location) : SaveData(location);

/// A flag file whose changes are all sent to the server.
public class ReadWriteServerData(string location) : SaveData(location)
{
    public override void SaveFlag<T>(string key, T value) => RemoteStorage.SaveFlag(this, key, value);
}
