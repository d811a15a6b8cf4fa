namespace Hollyrest;

/// A part of a screen that effects can lift above the dimmed rest by its name.
public class EffectsLayerContentRaiserTarget : Component
{
    readonly List<ContentRaiser> contentToRaise = [];

    /// Labels that would be too dark up there.
    readonly List<Label> textToWhiten = [];
    readonly Dictionary<Label, Color> originalColors = [];

    public string Target { get; set; } = "";
    public bool RegisterOnEnable { get; set; } = true;

    public override void OnEnable() { if (RegisterOnEnable) RegisterTarget(); }
    public override void OnDisable() => EffectsLayerContentRaiserController.Controller?.UnregisterTarget(this);

    public void RegisterTarget() => EffectsLayerContentRaiserController.Controller?.RegisterTarget(this);

    public void Raise()
    {
        foreach (var raiser in contentToRaise) raiser.Raise(Object, true);
        foreach (var label in textToWhiten)
            if (originalColors.TryAdd(label, label.Color)) label.Color = Color.White;
    }

    /// Also after the target is gone: what it has lifted finds its way back by itself.
    public void Unraise()
    {
        foreach (var raiser in contentToRaise)
            if (raiser.Exists()) raiser.Raise(Object, false);
        foreach (var (label, color) in originalColors) label.Color = color;
        originalColors.Clear();
    }
}
