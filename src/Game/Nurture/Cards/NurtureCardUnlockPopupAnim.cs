using System.Numerics;

namespace Hollyrest;

/// Animates the popup of a new card: its parts appear one after the other, and in the end the plant flies to its tile in the collection.
public class NurtureCardUnlockPopupAnim : Component, IPopupAnimation
{
    /// Delay in seconds before the plant flies to its tile.
    const double Flight = 0.25;

    readonly PendingBlocker pendingBlocker = null!;
    readonly CanvasGroup backgroundCanvasGroup = null!, renderTextureCanvasGroup = null!,
        prizeCanvasGroup = null!, closeButtonCanvasGroup = null!;
    readonly CanvasGroup titleCanvasGroup = null!, pillCanvasGroup = null!,
        continueButtonCanvasGroup = null!, rarityCanvasGroup = null!, viewUICanvasGroup = null!;
    readonly Ease rarityPopCurve = Ease.OutElastic;

    Sequence? mainSequence;
    SceneObject? window;

    NurtureCardUnlockPopup Popup => Get<NurtureCardUnlockPopup>()!;

    public override void OnEnable()
    {
        CanvasGroup[] hidden =
        [
            backgroundCanvasGroup, prizeCanvasGroup, titleCanvasGroup, pillCanvasGroup,
            continueButtonCanvasGroup, closeButtonCanvasGroup, rarityCanvasGroup,
        ];
        foreach (var group in hidden) group.Alpha = 0;
        viewUICanvasGroup.Alpha = renderTextureCanvasGroup.Alpha = 1;
        closeButtonCanvasGroup.SetActive(true);
        continueButtonCanvasGroup.BlocksPointer = false;
        UseBlocker(true);
        backgroundCanvasGroup.FadeTo(1, 1);
    }

    public override void OnDisable()
    {
        TweenUtils.SafeKill(mainSequence);
        ShowThumbnail(true);
        window?.Destroy();
        window = null;
    }

    void ShowThumbnail(bool show) => NurtureThumbnailLayout.Of(Popup.PopupData?.NurtureData)?.ShowThumbnail(show);

    public void UseBlocker(bool block) => pendingBlocker.SmoothBlock(block);

    /// Shows the close button if the plant takes long to load.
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
        var closing = new Sequence().Insert(0, viewUICanvasGroup.FadeTo(0, 1)).Insert(0, closeButtonCanvasGroup.FadeTo(0, 0.4));
        if (!Popup.View.IsLoaded) return closing.Insert(0, () => UseBlocker(false)).Insert(0, FadeOut());
        closing
            .Insert(Flight, Popup.View.PlacePinInUIForTheFirstTimeSequence() ?? NurtureCard3dView.DefaultHidePinSequence())
            .Insert(Flight, ShowTileCopy);
        // From version 3 of the nursery on the collection is open behind this popup, and the background stays until the plant has reached its tile.
        return GameConstants.Configs.Nurture.NurtureVersion3
            ? closing.Insert(1.3, renderTextureCanvasGroup.FadeTo(0.5f, 0.1))
            : closing.Insert(1, FadeOut());
    }

    /// Shows a copy of the plant's tile above the background, for the plant to fly into.
    void ShowTileCopy()
    {
        ShowThumbnail(false);
        window = NurtureThumbnailLayout.Of(Popup.PopupData?.NurtureData)?.CopyPicture(backgroundCanvasGroup.Object);
        if (window is null) return;
        var group = window.GetOrAdd<CanvasGroup>();
        group.Alpha = 0;
        group.FadeTo(1, 1);
    }

    Sequence FadeOut() => new Sequence().Insert(0, backgroundCanvasGroup.FadeTo(0, 1)).Insert(0, renderTextureCanvasGroup.FadeTo(0, 1));
}
