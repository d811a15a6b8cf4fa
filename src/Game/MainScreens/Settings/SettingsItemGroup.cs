namespace Hollyrest;

/// A row of the settings. What it can be set with, its template says.
public class SettingsItemGroup : SettingsRow
{
    readonly Label? nameText, infoText, actionText;
    readonly Button? button;

    /// What the button would say, while there is nothing to press.
    readonly Label? readOnlyText;
    readonly PillToggle? toggle;
    readonly Slider? slider;
    readonly ItemDropdown? dropdown;
    readonly Badge? badge;
    readonly TextEllipsisAnimation? ellipsisAnimation;

    bool isShowing;

    public override void OnCreate()
    {
        base.OnCreate();
        button?.Pressed = () => Row?.ButtonAction?.Invoke();
        // Whether it has really changed, the refreshed row tells.
        toggle?.Changed = _ => ByPlayer(() => Row?.ButtonAction?.Invoke());
        slider?.Changed = value => ByPlayer(() => Row?.SliderAction?.Invoke(value));
        dropdown?.Changed = index => ByPlayer(() => Row?.DropdownValueChanged?.Invoke(index, Row.DropdownValues![index]));
        // What follows makes room for the list.
        if (Object.Get<Arranger>() is { Padding: var padding } arranger)
            dropdown?.Unfolded = height => arranger.Padding = padding with { Bottom = padding.Bottom + height };
    }

    void ByPlayer(Action action)
    {
        if (!isShowing) action();
    }

    /// Only what changes while one looks moves.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (Row is { } row) toggle?.Set(row.ToggleValue);
    }

    protected override void Show(SettingsItemData? row)
    {
        if (row is null) return;
        isShowing = true;
        ellipsisAnimation?.Stop();
        nameText?.Text = row.Name;
        infoText?.Text = row.Info;
        actionText?.Text = row.ActionText;
        button.SetInteractable(row.ButtonAction is not null);
        if (readOnlyText is not null)
        {
            button.SetActive(row.ButtonAction is not null);
            readOnlyText.SetActive(row.ButtonAction is null);
            readOnlyText.Text = row.ActionText;
        }
        toggle?.IsOn = row.ToggleValue;
        toggle?.Interactable = row.ButtonAction is not null;
        slider?.Value = row.SliderValue;
        dropdown?.Options = row.DropdownValues ?? [];
        dropdown?.Chosen = row.DefaultDropdownSelectedValue;
        badge.SetActive(row.BadgeValue > 0);
        badge?.Set(row.BadgeValue, hideAtZero: true);
        if (row.ShowElipsis) ellipsisAnimation?.Play();
        isShowing = false;
    }
}
