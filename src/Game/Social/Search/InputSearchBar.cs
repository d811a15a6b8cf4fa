using Kinloft.Common.PhoneAuthentication;

namespace Hollyrest;

/// Text field for searching. Its owner listens to OnValueChanged, and searches once IsFiltering is true.
public class InputSearchBar : Layout
{
    readonly TextField inputField = null!;
    readonly Label placeholderLabel = null!, minLengthLabel = null!;
    readonly Button closeButton = null!;

    /// Magnifying glass, visible while there is no text.
    readonly Icon icon = null!;

    public event Action? OnValueChanged, OnClosePressed, OnSelect;

    /// Hint in the empty field. Null for the hint of the player search.
    public string? PlaceholderText { get; set; }

    public int MinSearchLength { get; set; } = 3;

    public string Text => inputField.Text.Trim();
    public bool IsFiltering => Text.Length >= MinSearchLength;

    public override void OnCreate()
    {
        inputField.Changed = _ =>
        {
            UpdateVisibility();
            OnValueChanged?.Invoke();
        };
        inputField.FocusChanged = isFocused =>
        {
            UpdatePlaceholder();
            if (isFocused) OnSelect?.Invoke();
        };
        UpdateVisibility();
        SetDirty();
    }

    void UpdateVisibility()
    {
        closeButton.SetActive(inputField.Text.Length > 0);
        icon.SetActive(Text.Length == 0);
        minLengthLabel.SetActive(Text.Length > 0 && !IsFiltering);
        minLengthLabel.Text = string.Format(Loc.Get("Friends_MoreLetters"), MinSearchLength);
    }

    public override void Refresh()
    {
        base.Refresh();
        UpdatePlaceholder();
    }

    void UpdatePlaceholder() => placeholderLabel.Text = inputField.IsFocused ? "" : PlaceholderText ?? StringConstants.Friends.EnterPlayerName;

    public override void Clear()
    {
        base.Clear();
        inputField.Text = "";
        SetDirty();
    }

    public void OnClearPressed()
    {
        Clear();
        OnClosePressed?.Invoke();
    }

    /// The contacts that match the text; none if the text is too short.
    public List<FriendButtonData> FilterContacts(List<FriendButtonData> contacts) => IsFiltering ? contacts.FindAll(one => Matches(one.Text)) : [];

    public List<CountryCodes.Country> FilterCountries(IEnumerable<CountryCodes.Country> countries) => [.. countries.Where(one => Matches(one.Name))];

    bool Matches(string name) => name.Contains(Text, StringComparison.OrdinalIgnoreCase);
}
