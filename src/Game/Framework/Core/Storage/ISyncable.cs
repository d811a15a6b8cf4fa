namespace Hollyrest;

/// One of the player's flag files that the server keeps a copy of.
public interface ISyncable
{
    /// Whether something in it hasn't been sent yet.
    bool IsDirty { get; set; }
    bool IsSyncing { get; set; }

    string Filename { get; }
}
