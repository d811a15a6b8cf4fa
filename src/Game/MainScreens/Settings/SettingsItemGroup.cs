namespace Hollyrest;

/// One row of the settings popup. Its template decides which controls it has.
public class SettingsItemGroup : SettingsRow
{
    readonly Label? nameText, infoText, actionText;
    readonly Button? button;

    /// Replaces the button while the row has no action.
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
        // The action may fail or ask the player first. The refreshed row shows the actual state.
        toggle?.Changed = _ => RunIfChangedByPlayer(() => Row?.ButtonAction?.Invoke());
        slider?.Changed = value => RunIfChangedByPlayer(() => Row?.SliderAction?.Invoke(value));
        dropdown?.Changed = index => RunIfChangedByPlayer(() => Row?.DropdownValueChanged?.Invoke(index, Row.DropdownValues![index]));
        // The padding moves the rows below down while the drop-down list is open.
        if (Object.Get<Arranger>() is { Padding: var padding } arranger)
            dropdown?.ListHeightChanged = height => arranger.Padding = padding with { Bottom = padding.Bottom + height };
    }

    void RunIfChangedByPlayer(Action action)
    {
        if (!isShowing) action();
    }

    /// Sets the toggle without an animation, which is only for changes while the popup is open.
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
        dropdown?.ChosenIndex = row.DefaultDropdownSelectedValue;
        badge.SetActive(row.BadgeValue > 0);
        badge?.Set(row.BadgeValue, hideAtZero: true);
        if (row.ShowElipsis) ellipsisAnimation?.Play();
        isShowing = false;
    }
}
