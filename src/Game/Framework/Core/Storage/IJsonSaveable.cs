namespace Hollyrest;

/// An object that LocalStorage saves as JSON in one of the player's files.
public interface IJsonSaveable
{
    bool IsDirty { get; set; }

    /// Path relative to the player's folder.
    string Filename { get; }

    string ToJSON();
    void FromJSON(Dictionary<string, object?> dict);
}
