namespace Hollyrest;

/// What the player is asked before the game changes its language.
public sealed class LanguageConfirmData
{
    public string Title { get; set; } = "";
    public string Details { get; set; } = "";

    /// Takes the index of the language.
    public Action<int>? OnAccept { get; set; }
    public Action? OnClose { get; set; }

    public string? SelectedLanguage { get; set; }
    public int SelectedLanguageIndex { get; set; }
}
