namespace Stage;

/// Where the text of templates comes from. Paths have no extension and slashes between folders: "Gifting/GiftPopup".
public interface ITemplateSource
{
    /// The text, or null when there is no such file.
    string? Read(string path);

    IEnumerable<string> Paths { get; }
}
