namespace Hollyrest;

/// Takes every tap while something is pending. Only what takes longer dims the screen.
public class PendingBlocker : Component
{
    readonly CanvasGroup scrim = null!;
    readonly LoadingAnimation loadingAnimation = null!;

    Sequence? fade;

    public bool IsBlocking => Object.ActiveSelf;

    /// After so many seconds the player sees that he has to wait.
    public void Block(bool block, float prependInterval = 0.5f)
    {
        BlockHidden(block);
        if (!block) return;
        loadingAnimation.Play();
        fade = new Sequence().Insert(prependInterval, scrim.FadeTo(1, GameConstants.Anim.DefaultDuration));
    }

    public void BlockHidden(bool block = true)
    {
        TweenUtils.SafeKill(fade);
        loadingAnimation.Stop();
        scrim.Alpha = 0;
        Object.ActiveSelf = block;
    }

    public void DisableScrim() => Block(false);
    public void Clear() => Block(false);
}
