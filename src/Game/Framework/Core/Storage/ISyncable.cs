namespace Hollyrest;

/// A flag file of the player that is synchronised with the server.
public interface ISyncable
{
    /// Whether there are changes that haven't been sent to the server.
    bool IsDirty { get; set; }
    bool IsSyncing { get; set; }

    string Filename { get; }
}
