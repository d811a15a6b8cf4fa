namespace Hollyrest;

/// Something that keeps itself in one of the player's files.
public interface IJsonSaveable
{
    /// Whether it has changed since it was last saved.
    bool IsDirty { get; set; }

    /// In the player's folder.
    string Filename { get; }

    string ToJSON();
    void FromJSON(Dictionary<string, object?> dict);
}
