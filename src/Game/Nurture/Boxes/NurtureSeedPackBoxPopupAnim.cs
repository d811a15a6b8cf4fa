using System.Numerics;

namespace Hollyrest;

/// Animates the opening of a seed pack box: the packs rise out of it one by one, and the box slides away. A tap speeds it up.
public class NurtureSeedPackBoxPopupAnim : Component, IPopupAnimation
{
    const double FastTimeScale = 3, FastMultiTimeScale = 6;

    /// Vertical offsets of the box: out of the screen, lowered to show a pack, and at its place in the template, ready for the next pack.
    const float HiddenBoxY = -1200, LoweredBoxY = -825, Waiting = -708;

    const float TextStartOffsetY = 50;

    readonly CanvasGroup textCanvasGroup = null!, claimButtonCanvasGroup = null!, renderTextureCanvasGroup = null!, backgroundShineCanvasGroup = null!;

    /// Closes the popup before the claim button appears.
    readonly SceneObject closeButton = null!;

    readonly NurtureSeedPackBoxExchangeLayout exchangeLayout = null!;
    readonly List<CanvasGroup> boxCanvasGroups = [];
    readonly Particles burstParticles = null!;
    readonly NewSeedPackBadge newSeedPackBadge = null!;

    /// Copy of the footer's nursery tab, shown above the popup as the target of the flying packs.
    readonly SceneObject nurseryFooterTab = null!;

    /// Sequences of the packs that are still to be revealed. While there are any, a tap speeds the animation up even more.
    readonly Queue<Sequence> openSeedPackSequences = [];

    float initialTextAnchorPosY, initialBoxY;
    Sequence? openSeedPackSequence;
    bool canSkipAnimation = true;

    NurtureSeedPackBoxPopup Popup => Get<NurtureSeedPackBoxPopup>()!;
    CanvasGroup PopupCanvasGroup => Get<CanvasGroup>()!;
    NurtureSeedPack3dUnboxAnim Unboxing => Popup.View.UnboxAnim;

    public override void OnCreate()
    {
        initialTextAnchorPosY = textCanvasGroup.Rectangle.AnchoredPosition.Y;
        initialBoxY = boxCanvasGroups[0].Rectangle.AnchoredPosition.Y;
    }

    public override void OnEnable()
    {
        foreach (var group in (CanvasGroup[])[PopupCanvasGroup, textCanvasGroup, claimButtonCanvasGroup, renderTextureCanvasGroup, backgroundShineCanvasGroup])
            group.Alpha = 0;
        foreach (var part in boxCanvasGroups)
        {
            part.Alpha = 0;
            part.Rectangle.AnchoredPosition = part.Rectangle.AnchoredPosition with { Y = initialBoxY };
        }
        claimButtonCanvasGroup.SetActive(false);
        closeButton.ActiveSelf = true;
        nurseryFooterTab.LocalScale = backgroundShineCanvasGroup.Object.LocalScale = Vector3.Zero;
        textCanvasGroup.Rectangle.AnchoredPosition = textCanvasGroup.Rectangle.AnchoredPosition with { Y = initialTextAnchorPosY + TextStartOffsetY };
        newSeedPackBadge.Hide();
    }

    public Sequence? GetOpenTween() => new Sequence().Insert(0, PopupCanvasGroup.FadeTo(1, 1));

    // ---- opening ----

    public Sequence OpenSeedPackSequence()
    {
        canSkipAnimation = true;
        openSeedPackSequences.Clear();
        openSeedPackSequence = Popup.IsMulti ? MultiOpenSeedPackSequence() : SingleOpenSeedPackSequence();
        EffectsLayerController.Controller?.InitializeAnimation(new() { Sequence = openSeedPackSequence, SkipAction = OnUserTap });
        return openSeedPackSequence;
    }

    void OnUserTap()
    {
        if (openSeedPackSequence is { IsPlaying: true } && canSkipAnimation)
            openSeedPackSequence.TimeScale = openSeedPackSequences.Count > 0 ? FastMultiTimeScale : FastTimeScale;
    }

    void ReturnSpeedToNormal() => openSeedPackSequence?.TimeScale = 1;

    Sequence SingleOpenSeedPackSequence()
    {
        var opening = new Sequence()
            .Insert(0, FadeInBoxAndSeedPack(0.5))
            .Insert(0, () => Tell(Popup.NurtureDatas[0]))
            .Insert(0.2, Unboxing.FullSequence(fast: false))
            .Insert(1.6, SlideBox(1, HiddenBoxY))
            .Insert(2.1, burstParticles.Play)
            .Insert(3, ShowBackgroundShine(3))
            .Insert(3.2, ShowText(2.5))
            .Insert(3.2, ShowClaimButton(1));
        return Popup.IsNurtureNew ? opening.Insert(4, newSeedPackBadge.PopInSequence()) : opening;
    }

    static void Tell(NurtureData plant) => EventManager.Invoke(AudioEvent.OnOpenSeedPackBox, plant.Id);

    Sequence MultiOpenSeedPackSequence()
    {
        var opening = new Sequence();
        foreach (var plant in Popup.NurtureDatas)
        {
            double start = opening.Duration;
            var one = new Sequence().Insert(Math.Max(0, start - 0.2), SlideBox(0.8, Waiting)).Insert(start + 0.1, Reveal(plant));
            opening.Insert(0, one);
            openSeedPackSequences.Enqueue(one);
        }
        double end = opening.Duration;
        return opening
            .Insert(end - 0.6, SlideBox(1, HiddenBoxY))
            .Insert(end - 0.3, ShowClaimButton(1))
            .Insert(end, () => Unboxing.Hide())
            .Insert(end, renderTextureCanvasGroup.FadeTo(1, 0.5))
            .Insert(end, Popup.MultiShowSequence());
    }

    Sequence Reveal(NurtureData plant)
    {
        var reveal = new Sequence()
            .Append(Unboxing.FullSequence(fast: true))
            .Insert(0, () => Popup.UpdateSeedPackView(plant))
            .Insert(0, () => Tell(plant))
            .Insert(0.1, FadeInBoxAndSeedPack(0.25))
            .Insert(1, SlideBox(1, LoweredBoxY))
            .Insert(1.45, burstParticles.Play)
            .Insert(1.55, ShowText(1))
            .Insert(1.55, () =>
            {
                openSeedPackSequences.TryDequeue(out _);
                ReturnSpeedToNormal();
            });
        bool isExplained = AddTooltip(reveal, plant);
        if (NurtureUtils.IsNurtureNew(plant.Id)) reveal.Insert(1.6, newSeedPackBadge.PopInSequence());
        reveal.AppendWait(0.6);
        double leaves = reveal.Duration;
        // A tooltip is hidden by its own button. This sequence could hide it before it was seen, if a frame takes long.
        if (!isExplained) reveal.Insert(leaves, exchangeLayout.Hide());
        return reveal
            .Insert(leaves, renderTextureCanvasGroup.FadeTo(0, 0.2))
            .Insert(leaves, newSeedPackBadge.HideSequence())
            .Insert(leaves, HideBackgroundShine(0.3))
            .Insert(leaves, textCanvasGroup.FadeTo(0, 0.2))
            .Insert(leaves, () => canSkipAnimation = true)
            .Append(() => Unboxing.ButBackInBox());
    }

    /// Adds the duplicate badge and, if needed, a tooltip that pauses the sequence until it is dismissed. Returns whether there is a tooltip.
    bool AddTooltip(Sequence reveal, NurtureData plant)
    {
        bool shows = exchangeLayout.ShouldShowDuplicateTooltip(plant), isPressed = false;
        reveal.Insert(reveal.Duration, exchangeLayout.ShowMultiDuplicateTooltipIfNecessary(plant, () =>
        {
            isPressed = true;
            ReturnSpeedToNormal();
            openSeedPackSequence?.Play();
            exchangeLayout.HideDuplicateBadge();
        }, shows));
        if (!shows) return false;
        NUFManager.SaveFlag(SaveKeys.NUFFlags.HasSeenDuplicateSeedPack, true);
        double shown = reveal.Duration;
        reveal.Insert(shown, () => canSkipAnimation = false).Insert(shown + 0.2, () =>
        {
            if (isPressed) return;
            ReturnSpeedToNormal();
            openSeedPackSequence?.Pause();
        });
        return true;
    }

    // ---- closing ----

    public Sequence? GetCloseTween()
    {
        Popup.CancelOpening();
        TweenUtils.SafeKill(openSeedPackSequence);
        var closing = new Sequence()
            .Insert(0, Popup.IsMulti ? Popup.MultiHideSequence() : Unboxing.SeedPackToNurseryIconSequence())
            .Insert(0, HideBackgroundShine(0.3))
            .Insert(0, textCanvasGroup.FadeTo(0, 0.4))
            .Insert(0, claimButtonCanvasGroup.FadeTo(0, 0.4))
            .Insert(0, newSeedPackBadge.HideSequence())
            .Insert(0, exchangeLayout.Hide())
            .Insert(0.3, ShowFooterTab());
        foreach (var part in boxCanvasGroups) closing.Insert(0, part.FadeTo(0, 0.2));
        return closing.Append(HideFooterTab()).Append(PopupCanvasGroup.FadeTo(0, 0.4)).Append(OpenNextPopup);
    }

    void OpenNextPopup()
    {
        if (Popup.ReceivedRequestedSeedPack) CanvasManager.Instance?.OpenPopup<NurtureGotRequestedSeedPackPopup>(Popup.RequestedNurtureId);
        else EventManager.Invoke(UIEvent.TrySeedPackBoxDequeue);
    }

    // ---- building blocks ----

    Sequence FadeInBoxAndSeedPack(double seconds)
    {
        var fading = new Sequence().Insert(0, renderTextureCanvasGroup.FadeTo(1, seconds));
        foreach (var part in boxCanvasGroups) fading.Insert(0, part.FadeTo(1, seconds));
        return fading;
    }

    Sequence SlideBox(double seconds, float y)
    {
        var sliding = new Sequence();
        foreach (var part in boxCanvasGroups) sliding.Insert(0, part.SlideToY(initialBoxY + y - Waiting, seconds).Ease(Ease.OutQuad));
        return sliding;
    }

    Sequence ShowBackgroundShine(double seconds) =>
        new Sequence().Insert(0, backgroundShineCanvasGroup.FadeTo(1, seconds)).Insert(0, backgroundShineCanvasGroup.ScaleTo(1, seconds));
    Sequence HideBackgroundShine(double seconds) =>
        new Sequence().Insert(0, backgroundShineCanvasGroup.FadeTo(0, seconds)).Insert(0, backgroundShineCanvasGroup.ScaleTo(0, seconds));
    Sequence ShowText(double seconds) =>
        new Sequence().Insert(0, textCanvasGroup.FadeTo(1, seconds)).Insert(0, textCanvasGroup.SlideToY(initialTextAnchorPosY, seconds).Ease(Ease.OutQuad));

    /// Shows the claim button. It fades in one second later if there is a tooltip about duplicates, or if the box holds several seed packs.
    Sequence ShowClaimButton(double seconds)
    {
        double start = exchangeLayout.ShouldShowDuplicateTooltip() ? 1 : 0;
        var showing = new Sequence().Insert(0, () => closeButton.ActiveSelf = false).Insert(start, () => claimButtonCanvasGroup.SetActive(true));
        if (Popup.IsMulti) start = 1;
        else showing.Insert(0, exchangeLayout.ShowDuplicateTooltipIfNecessary());
        return showing.Insert(start, claimButtonCanvasGroup.FadeTo(1, seconds));
    }

    Sequence ShowFooterTab() => new Sequence()
        .Insert(0, () =>
        {
            if (CanvasManager.Instance?.FindUITarget(NurtureSeedPack3dView.FooterTab) is { } tab)
                nurseryFooterTab.Position = new(tab.Rectangle.WorldArea.Center, 0);
        })
        .Insert(0, nurseryFooterTab.ScaleTo(1, 0.7).Ease(Ease.OutQuad));

    Sequence HideFooterTab() =>
        new Sequence().Append(nurseryFooterTab.ScaleTo(1.2f, 0.1).Ease(Ease.InQuad)).Append(nurseryFooterTab.ScaleTo(0, 0.3).Ease(Ease.InQuad));
}
