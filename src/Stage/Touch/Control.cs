namespace Stage;

/// What a player can work with a pointer. Its looks are graphics on and below its object; it only tells them what to do.
[Kept]
public abstract class Control : Component
{
    /// The control's own switch; groups above can switch it off too.
    public bool Interactable { get; set { field = value; ShowState(); } } = true;

    /// How much of the control shows while it is switched off; its object needs a CanvasGroup for that.
    public float OffAlpha { get; set { field = value; ShowState(); } } = 1;

    /// The colour of what is written on the control, and the one that this turns to while it is switched off. With both, nothing fades,
    /// as faded letters are hard to read: a box on the control turns to OffGround instead.
    public Color? Ink { get; set; }
    /// <inheritdoc cref="Ink"/>
    public Color? OffInk { get; set; }

    /// <inheritdoc cref="Ink"/>
    public Color? OffGround { get; set; }

    public bool CanReact => Interactable && IsActiveAndEnabled && GroupsAllow();

    /// Markup switches it off before there is anything on it.
    public override void OnEnable()
    {
        if (!Interactable && OffInk is not null) ShowState();
    }

    void ShowState()
    {
        if (OffAlpha == 1 || Object is null) return;
        if ((Ink, OffInk) is not ({ } ink, { } off))
        {
            if (Object.Get<CanvasGroup>() is { } group) group.Alpha = Interactable ? 1 : OffAlpha;
            return;
        }
        if (Object.Get<Box>() is { } ground) ground.Plain = Interactable ? null : OffGround;
        var (before, now) = Interactable ? (off, ink) : (ink, off);
        foreach (var written in Object.AllBelow<Graphic>(inactive: true))
            if (written is Label or Icon && written.Color == before) written.Color = now;
    }

    bool GroupsAllow()
    {
        for (var item = Object; item is not null; item = item.Parent)
            if (item.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
        return true;
    }
}
