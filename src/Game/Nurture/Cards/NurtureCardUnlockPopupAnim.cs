using System.Numerics;

namespace Hollyrest;

/// A new card pops up and tells about itself little by little. At the end it goes to its place in the collection.
public class NurtureCardUnlockPopupAnim : Component, IPopupAnimation
{
    /// Seconds after which the plant sets out for its window, and is there.
    const double Flight = 0.25, Landed = 1.3;

    readonly PendingBlocker pendingBlocker = null!;
    readonly CanvasGroup backgroundCanvasGroup = null!, renderTextureCanvasGroup = null!,
        prizeCanvasGroup = null!, textGroup = null!, closeButtonCanvasGroup = null!;
    readonly CanvasGroup titleCanvasGroup = null!, pillCanvasGroup = null!,
        continueButtonCanvasGroup = null!, rarityCanvasGroup = null!, viewUICanvasGroup = null!;
    readonly Ease rarityPopCurve = Ease.OutElastic;

    Sequence? mainSequence;

    NurtureCardUnlockPopup Popup => Get<NurtureCardUnlockPopup>()!;

    public override void OnEnable()
    {
        CanvasGroup[] hidden =
        [
            backgroundCanvasGroup, prizeCanvasGroup, titleCanvasGroup, pillCanvasGroup,
            continueButtonCanvasGroup, closeButtonCanvasGroup, rarityCanvasGroup,
        ];
        foreach (var group in hidden) group.Alpha = 0;
        textGroup.Alpha = viewUICanvasGroup.Alpha = renderTextureCanvasGroup.Alpha = 1;
        closeButtonCanvasGroup.SetActive(true);
        continueButtonCanvasGroup.BlocksPointer = false;
        UseBlocker(true);
        backgroundCanvasGroup.FadeTo(1, 1);
    }

    public override void OnDisable()
    {
        TweenUtils.SafeKill(mainSequence);
        ShowThumbnail(true);
    }

    void ShowThumbnail(bool show) => NurtureThumbnailLayout.ShowThumbnail(Popup.PopupData?.NurtureData, show);

    public void UseBlocker(bool block) => pendingBlocker.Block(block);

    /// Whoever waits too long may leave.
    public Sequence? GetOpenTween() => new Sequence().Insert(0.5, () => closeButtonCanvasGroup.Alpha = Popup.View.IsLoaded ? 0 : 1);

    public void OnPinLoaded()
    {
        UseBlocker(false);
        TweenUtils.SafeKill(mainSequence);
        mainSequence = new Sequence()
            .Insert(0, () => (rarityCanvasGroup.Object.LocalScale, rarityCanvasGroup.Alpha) = (Vector3.Zero, 0))
            .Insert(0, Popup.View.UnlockSequence())
            .Insert(0, closeButtonCanvasGroup.FadeTo(0, 1))
            .Insert(0.3, rarityCanvasGroup.FadeTo(1, 1))
            .Insert(0.3, rarityCanvasGroup.ScaleTo(1, 2).Ease(rarityPopCurve))
            .Insert(1, () => closeButtonCanvasGroup.SetActive(false))
            .Insert(1.5, prizeCanvasGroup.FadeTo(1, 1))
            .Insert(1.5, titleCanvasGroup.FadeTo(1, 1))
            .Insert(1.5, pillCanvasGroup.FadeTo(1, 1))
            .Insert(2, () => continueButtonCanvasGroup.BlocksPointer = true)
            .Insert(2, continueButtonCanvasGroup.FadeTo(1, 1.5));
    }

    public Sequence? GetCloseTween()
    {
        TweenUtils.SafeKill(mainSequence);
        bool isLoaded = Popup.View.IsLoaded;
        var closing = new Sequence().Insert(0, viewUICanvasGroup.FadeTo(0, 1)).Insert(0, closeButtonCanvasGroup.FadeTo(0, 0.4));
        if (isLoaded) closing.Insert(Flight, Popup.View.PlacePinInUIForTheFirstTimeSequence() ?? NurtureCard3dView.DefaultHidePinSequence());
        else closing.Insert(0, () => UseBlocker(false));
        if (!GameConstants.Configs.Nurture.NurtureVersion3) return closing.Insert(isLoaded ? 1 : 0, FadeOut(1, 0, 1));
        if (!isLoaded) return closing.Insert(0, FadeOut(0.4, 0.3, 0.1));
        // With collections the plant's window is already behind, and shows before the plant is there.
        return closing
            .Insert(0, textGroup.FadeTo(0, 0.4))
            .Insert(Flight, () => ShowThumbnail(false))
            .Insert(Flight, FadeOut(1, Landed - Flight, 0.1))
            .Insert(Landed, () => ShowThumbnail(true));
    }

    Sequence FadeOut(double seconds, double plantAfter, double plantSeconds) => new Sequence()
        .Insert(0, backgroundCanvasGroup.FadeTo(0, seconds))
        .Insert(plantAfter, renderTextureCanvasGroup.FadeTo(0, plantSeconds));
}
