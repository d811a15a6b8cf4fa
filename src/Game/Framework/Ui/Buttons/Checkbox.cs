namespace Hollyrest;

public class Checkbox : Layout
{
    readonly SceneObject activeGraphic = null!;
    readonly Label label = null!;

    public Action<bool>? OnPressedAction { get; set; }

    /// Setting this property doesn't update the graphics; Set does.
    public bool IsActive { get; set; }

    public void OnPressed()
    {
        Set(!IsActive);
        OnPressedAction?.Invoke(IsActive);
    }

    public void Set(bool active)
    {
        IsActive = active;
        activeGraphic.ActiveSelf = active;
        label.Color = Styles.Get<Color>(active ? "ink" : "quiet");
    }
}
