namespace Stage;

/// Base of everything that a pointer can operate, such as buttons and sliders. Its looks are graphics on and below its object, which it only adjusts.
[KeptInCopies]
public abstract class Control : Component
{
    /// The control's own switch; groups above can switch it off too.
    public bool Interactable { get; set { field = value; ShowState(); } } = true;

    /// Opacity while the control is switched off, which needs a CanvasGroup on its object. With 1, switching it off changes none of its looks.
    public float DisabledAlpha { get; set { field = value; ShowState(); } } = 1;

    /// Colour of texts and icons on the control, and the one that replaces it while the control is switched off. With both, nothing fades, as faded letters are
    /// hard to read; instead, a box on the control gets the colour DisabledGround.
    public Color? Ink { get; set; }
    /// <inheritdoc cref="Ink"/>
    public Color? DisabledInk { get; set; }

    /// <inheritdoc cref="Ink"/>
    public Color? DisabledGround { get; set; }

    public bool CanReact => Interactable && IsActiveAndEnabled && IsAllowedByGroups();

    /// Markup may switch the control off before its children exist, so the colours are set again.
    public override void OnEnable()
    {
        if (!Interactable && DisabledInk is not null) ShowState();
    }

    void ShowState()
    {
        if (DisabledAlpha == 1 || Object is null) return;
        if ((Ink, DisabledInk) is not ({ } ink, { } off))
        {
            if (Object.Get<CanvasGroup>() is { } group) group.Alpha = Interactable ? 1 : DisabledAlpha;
            return;
        }
        if (Object.Get<Box>() is { } ground) ground.Plain = Interactable ? null : DisabledGround;
        var (before, now) = Interactable ? (off, ink) : (ink, off);
        foreach (var written in Object.AllBelow<Graphic>(inactive: true))
            if (written is Label or Icon && written.Color == before) written.Color = now;
    }

    bool IsAllowedByGroups()
    {
        for (var item = Object; item is not null; item = item.Parent)
            if (item.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
        return true;
    }
}
