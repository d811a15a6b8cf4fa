namespace Hollyrest;

/// Part of a popup that shows an animated plant, or a loading indicator until the animation is ready.
public class PlantAnimationView : Component
{
    readonly PendingBlocker pendingBlocker = null!;

    public readonly CanvasGroup VideoCanvasGroup = null!;
    public readonly CameraImage Video = null!;

    public NurtureProgressPopupAnimationData? Data { get; private set; }

    public void SetData(NurtureProgressPopupAnimationData data) => Data = data;

    public void Animate()
    {
        if (Data is not null) EffectsLayerController.Controller?.NurtureVideoController?.PlayVideo(this);
    }

    /// Shows the animation, or the loading indicator if false.
    public virtual void ShowVideo(bool showVideo)
    {
        if (!showVideo || pendingBlocker.IsBlocking) pendingBlocker.SmoothBlock(!showVideo);
        VideoCanvasGroup.Alpha = 1;
    }

    /// Called when the animation of a new stage starts.
    public virtual void OnGrowing() { }
}
