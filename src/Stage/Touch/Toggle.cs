namespace Stage;

/// A button that stays on or off.
[KeptInCopies]
public class Toggle : Button
{
    bool isOn;

    /// Shown only while on.
    public SceneObject? Mark { get; set; }

    /// Called on every change, by the player or by code.
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            ShowMark();
            Changed?.Invoke(value);
        }
    }

    public override void OnStart() => ShowMark();

    public override void Press()
    {
        IsOn = !IsOn;
        base.Press();
    }

    protected virtual void ShowMark()
    {
        if (Mark is not null) Mark.ActiveSelf = isOn;
    }
}
