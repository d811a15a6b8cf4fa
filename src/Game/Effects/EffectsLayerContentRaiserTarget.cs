namespace Hollyrest;

/// Registers elements of a screen under a name, by which effects can raise them above the dimmed screen.
public class EffectsLayerContentRaiserTarget : Component
{
    readonly List<ContentRaiser> contentToRaise = [];

    /// Labels that turn white while they are raised: their own colour is too dark above the dimmed screen.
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

    /// Also works after the target was destroyed: raised elements live in the effects layer and still have to be put back.
    public void Unraise()
    {
        foreach (var raiser in contentToRaise)
            if (raiser.Exists()) raiser.Raise(Object, false);
        foreach (var (label, color) in originalColors) label.Color = color;
        originalColors.Clear();
    }
}
