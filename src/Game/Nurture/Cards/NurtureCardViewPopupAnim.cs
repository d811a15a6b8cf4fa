namespace Hollyrest;

/// Animates a card that opens from the collection: the plant flies out of its tile, and back when the popup closes.
public class NurtureCardViewPopupAnim : Component, IPopupAnimation
{
    readonly PendingBlocker pendingBlocker = null!;
    readonly CanvasGroup backgroundCanvasGroup = null!, renderTextureCanvasGroup = null!,
        prizeCanvasGroup = null!, textGroup = null!, closeButtonCanvasGroup = null!;

    Sequence? mainSequence, closeSequence;

    NurtureCardViewPopup Popup => Get<NurtureCardViewPopup>()!;

    /// Whether the plant flies back to its tile when the popup closes. Only the player's own closing does that; otherwise the plant is hidden at once.
    public bool ShouldAnimatePinBack { get; set; }

    public override void OnEnable()
    {
        (closeSequence, ShouldAnimatePinBack) = (null, false);
        Popup.View.SetActive(true);
        backgroundCanvasGroup.Alpha = prizeCanvasGroup.Alpha = textGroup.Alpha = 0;
        renderTextureCanvasGroup.Alpha = 1;
        UseBlocker(true);
        backgroundCanvasGroup.FadeTo(1, 1);
    }

    public override void OnDisable()
    {
        TweenUtils.SafeKill(mainSequence);
        ShowThumbnail(true);
    }

    public void UseBlocker(bool block) => pendingBlocker.SmoothBlock(block);

    public Sequence? GetOpenTween()
    {
        closeButtonCanvasGroup.Alpha = 0;
        return new Sequence().Insert(0, closeButtonCanvasGroup.FadeTo(1, 0.4));
    }

    /// A plant that finishes loading after the popup was closed is not shown.
    public void OnPinLoaded()
    {
        if (closeSequence is not null) return;
        UseBlocker(false);
        TweenUtils.SafeKill(mainSequence);
        mainSequence = new Sequence()
            .Insert(0, Popup.View.BringPinOutFromUISequence() ?? Popup.View.DefaultShowPinSequence())
            .Insert(0, () => ShowThumbnail(false))
            .Insert(0.8, prizeCanvasGroup.FadeTo(1, 1))
            .Insert(0.8, textGroup.FadeTo(1, 1));
    }

    void ShowThumbnail(bool show) => NurtureThumbnailLayout.Of(Popup.PopupData?.NurtureData)?.ShowThumbnail(show);

    public Sequence? GetCloseTween()
    {
        TweenUtils.SafeKill(mainSequence);
        if (!ShouldAnimatePinBack) Popup.View.SetActive(false);
        bool isNewer = GameConstants.Configs.Nurture.NurtureVersion3;
        closeSequence = new Sequence()
            .Insert(0, prizeCanvasGroup.FadeTo(0, isNewer ? 0.4 : 1))
            .Insert(0, textGroup.FadeTo(0, 0.4));
        if (Popup.View.IsLoaded)
            closeSequence
                .Insert(0, closeButtonCanvasGroup.FadeTo(0, 0.4))
                .Insert(0, Popup.View.PutPinBackInUISequence() ?? NurtureCard3dView.DefaultHidePinSequence());
        else closeSequence.Insert(0, () => UseBlocker(false));
        closeSequence.AppendWait(isNewer ? 0.1 : 0.5);
        var fading = FadeOut(isNewer ? 0.4 : 1);
        return closeSequence.Insert(Math.Max(0, closeSequence.Duration - fading.Duration), fading);
    }

    /// From version 3 of the nursery on the background stays while the plant flies back to its tile, and the plant fades only by half.
    Sequence FadeOut(double seconds) => new Sequence()
        .Insert(0, GameConstants.Configs.Nurture.NurtureVersion3 && ShouldAnimatePinBack ? null : backgroundCanvasGroup.FadeTo(0, seconds))
        .Insert(0, GameConstants.Configs.Nurture.NurtureVersion3
            ? new Sequence().AppendWait(0.3).Append(renderTextureCanvasGroup.FadeTo(0.5f, 0.1)) : renderTextureCanvasGroup.FadeTo(0, 1));
}
