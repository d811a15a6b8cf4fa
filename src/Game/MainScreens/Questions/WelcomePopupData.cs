namespace Hollyrest;

/// What greets a player: paragraphs, and pictures where a paragraph says {image}.
public sealed class WelcomePopupData
{
    public string Title { get; set; } = "";
    public string ButtonText { get; set; } = "";
    public List<string> Paragraphs { get; set; } = [];

    /// By their addresses.
    public List<string> Images { get; set; } = [];

    /// For what stands in other braces.
    public Dictionary<string, string?> StringFormat { get; set; } = [];
    public Action? OnClosed { get; set; }
}
