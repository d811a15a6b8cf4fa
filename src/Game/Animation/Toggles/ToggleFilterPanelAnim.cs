namespace Hollyrest;

/// Opens the filters' tray over a background that takes the taps meanwhile.
public class ToggleFilterPanelAnim : ToggleAnimation
{
    readonly ToggleTransformAnim toggleTrayAnim = null!;
    readonly ToggleAlpha toggleBackgroundAnim = null!, toggleShadowAnim = null!;
    readonly CanvasGroup backgroundCanvasGroup = null!;

    public override void OnCreate() => Set(false);

    public void SetOpen() => Set(true);
    public void SetClosed() => Set(false);

    public override void Set(bool open)
    {
        IsOpen = open;
        foreach (var part in Parts) part.Set(open);
        SetInteractable(open);
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        foreach (var part in Parts) part.Play(open);
        SetInteractable(open);
    }

    ToggleAnimation[] Parts => [toggleTrayAnim, toggleBackgroundAnim, toggleShadowAnim];

    void SetInteractable(bool open) => (backgroundCanvasGroup.Interactable, backgroundCanvasGroup.BlocksPointer) = (open, open);
}
