namespace Hollyrest;

/// A rectangle, and the marker that it grows into.
public sealed class RTPair
{
    public Rectangle PreviewRT { get; set; } = null!;
    public Rectangle ExpandedRT { get; set; } = null!;

    public RTState PreviewInitialState { get; private set; }
    public RTState ExpandedInitialState { get; private set; }

    public void SaveInitialStates() => (PreviewInitialState, ExpandedInitialState) = (RTState.Of(PreviewRT), RTState.Of(ExpandedRT));

    public void LoadInitialStates()
    {
        PreviewInitialState.Set(PreviewRT);
        ExpandedInitialState.Set(ExpandedRT);
    }

    public void SetExpanded() => RTState.Of(ExpandedRT).Set(PreviewRT);

    public Tween DoExpandSizeDelta(float duration) => PreviewRT.Object.ResizeTo(ExpandedRT.SizeDelta, duration);
    public Tween DoExpandMove(float duration) => PreviewRT.Object.MoveLocalTo(ExpandedRT.Object.LocalPosition, duration);
    public Tween DoRestoreSizeDelta(float duration) => PreviewRT.Object.ResizeTo(PreviewInitialState.SizeDelta, duration);
    public Tween DoRestoreMove(float duration) => PreviewRT.Object.MoveLocalTo(PreviewInitialState.LocalPosition, duration);
}
