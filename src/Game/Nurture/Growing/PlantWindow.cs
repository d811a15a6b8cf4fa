namespace Hollyrest;

/// Where a plant is seen, as it stands there or as it grows.
public class PlantWindow : Component
{
    readonly PendingBlocker pendingBlocker = null!;

    public readonly CanvasGroup VideoCanvasGroup = null!;
    public readonly SpaceImage Video = null!;

    public NurtureProgressPopupAnimationData? Data { get; private set; }

    public void SetData(NurtureProgressPopupAnimationData data) => Data = data;

    public void Animate()
    {
        if (Data is not null) EffectsLayerController.Controller?.NurtureVideoController?.PlayVideo(this);
    }

    /// False while it is loading.
    public virtual void ShowVideo(bool showVideo)
    {
        if (!showVideo || pendingBlocker.IsBlocking) pendingBlocker.SmoothBlock(!showVideo);
        VideoCanvasGroup.Alpha = 1;
    }

    /// A new stage begins.
    public virtual void OnGrowing() { }
}
