namespace Hollyrest;

/// Data of the popup that asks the player to confirm a change of language.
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
