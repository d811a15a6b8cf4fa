namespace Stage;

/// What a player can work with a pointer. Its looks are graphics on and below its object; it only tells them what to do.
[Kept]
public abstract class Control : Component
{
    /// The control's own switch; groups above can switch it off too.
    public bool Interactable { get; set { field = value; ShowState(); } } = true;

    /// How much of the control shows while it is switched off; its object needs a CanvasGroup for that.
    public float OffAlpha { get; set { field = value; ShowState(); } } = 1;

    public bool CanReact => Interactable && IsActiveAndEnabled && GroupsAllow();

    void ShowState()
    {
        if (OffAlpha != 1 && Object?.Get<CanvasGroup>() is { } group) group.Alpha = Interactable ? 1 : OffAlpha;
    }

    bool GroupsAllow()
    {
        for (var item = Object; item is not null; item = item.Parent)
            if (item.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
        return true;
    }
}
