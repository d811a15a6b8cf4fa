using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A season pass: its steps, in two columns on both sides of a vine that grows with every garden.
public partial class SeasonPassPopup : Panel, ISeasonPassPopup
{
    /// Ids of the images of the vine and of the progress marker.
    const int VineImageId = 2481, MarkerImageId = 2482;

    /// Distance from the upper edge of a step to its place on the vine, in canvas units.
    const float Hook = 25;

    const float FooterOverlap = 40;
    const int PriceIconSize = 40;

    const float Gap = 20, StepSpacing = 120, RoomAbove = 162, RoomBelow = 170;

    /// Length of the vine below the last step, in canvas units. Once the pass is complete, the vine ends behind the image that appears there.
    const float VineLengthBelow = 70, CompleteVineLengthBelow = 350;

    const float WarningOffsetY = 26;

    readonly SeasonPassGroup seasonPassGroup = null!;
    readonly SeasonPassBackground seasonPassBackground = null!;
    readonly SeasonPassShinyButton seasonPassShinyButton = null!;
    readonly SeasonPassCompletedLayout seasonPassCompletedLayout = null!;
    readonly Label titleLabel = null!, progressLabel = null!, progressMarkerLabel = null!, footerUnlockLabel = null!;
    readonly ImageLoader vine = null!, marker = null!;
    readonly Image progressBar = null!;
    readonly Box progressBarBottom = null!;
    readonly Icon checkMark = null!;
    readonly Rectangle progressMarker = null!, footerTransform = null!, body = null!, steps = null!, scrollInstructions = null!;
    readonly ScrollView scrollRect = null!;
    readonly SceneObject infoButton = null!;
    readonly FooterWarningLayout warningLayout = null!;
    readonly Pill purchasePill = null!;
    readonly StoreGroup storeGroup = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly SeasonPassRewardLayout row = null!;

    /// Highlights of the tracks, by index. Each is visible while its track has a reward to claim.
    readonly List<ToggleAlpha> trackHighlights = [];

    readonly List<SeasonPassRewardLayout> rows = [];

    SeasonPassData? seasonPass;

    /// Whether the season has ended. Nothing can be claimed or bought then, and unclaimed rewards are sent to the inbox.
    bool isOver;

    static SeasonPassManager? Passes => Engine.Get<SeasonPassManager>();

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnSeasonPassUpdated, OnUpdated, whileEnabled: true);
        this.Listen(GameEvent.OnStoreBadgeCountSet, ShowPrice, whileEnabled: true);
        this.Listen(GameEvent.OnSeasonPassPurchased, OnSeasonPassPurchased, whileEnabled: true);
        this.Listen(UIEvent.OnSeasonPassTutorialPopupClosed, TryShowFirstClaimable, whileEnabled: true);
    }

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    public override void OnDisable()
    {
        base.OnDisable();
        TweenUtils.SafeKill(growing);
        EventManager.Invoke(UIEvent.SeasonPassPopupClosed);
    }

    /// Without data, shows the current monthly pass.
    public override void SetData(object? data)
    {
        data = data is SeasonPassData pass ? Follow(pass) : data ?? Passes?.RegularSeasonPassData;
        base.SetData(data);
        if (!CheckData(data, ref seasonPass)) return;
        AnalyticsUtils.GetUIAnalyticsData(Object)?.SetScreen(seasonPass.ScreenName);
        seasonPassGroup.SetData(seasonPass);
        seasonPassCompletedLayout.SetData(seasonPass);
        warningLayout.SetData(null);
        pendingBlocker.Block(false);
        seasonPassShinyButton.SetData(seasonPass);
        seasonPassBackground.SetData(seasonPass);
        vine.SetData(Images.GetImage(VineImageId));
        marker.SetData(Images.GetImage(MarkerImageId));
        titleLabel.Text = seasonPass.IsNewUserPass ? StringConstants.WelcomePass : StringConstants.RezozoReve;
        ShowPrice();
        PlaceRows();
    }

    void ShowPrice()
    {
        if (seasonPass is null) return;
        var listing = Engine.Get<StoreManager>()?.GetSeasonPassListing(seasonPass);
        purchasePill.Set(SafeSet.Format(StringConstants.SeasonPass.PurchaseButtonString, "cost", StoreUtils.GetPriceString(listing, PriceIconSize)));
        storeGroup.SetActive(listing is not null);
        storeGroup.SetData(listing);
    }

    /// Replaces an expired pass by its successor, if there is one. The season may also end while the popup is set aside.
    static SeasonPassData Follow(SeasonPassData pass) => pass.IsExpired ? Passes?[pass.PassType] ?? pass : pass;

    void OnUpdated()
    {
        if (seasonPass is { } shown && !Follow(shown).Equals(shown))
        {
            SetData(shown);
            AutoScroll();
        }
        SetDirty();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (seasonPass is null) return;
        if (seasonPass.IsExpired != isOver) SetDirty();
        Passes?.HandleDebugKeys(seasonPass);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (seasonPass is null) return;
        isOver = seasonPass.IsExpired;
        rows.ForEach(static one => one.SetDirty());
        ShowProgress();
        ShowPaidTrack();
        for (int i = 0; i < trackHighlights.Count; i++)
            trackHighlights[i].Play(!isOver && seasonPass[i].IsClaimable && (i == SeasonPassData.FreeTrack || seasonPass.IsPaid));
        seasonPassCompletedLayout.Refresh();
        SetContentHeight();
        pendingBlocker.Block(seasonPass is { IsExpired: true, IsNewUserPass: false } && Passes is not { DebugMode: true });
    }

    public override void Clear()
    {
        base.Clear();
        rows.ForEach(static one => one.Clear());
        seasonPassGroup.Clear();
        seasonPassCompletedLayout.Clear();
        storeGroup.Clear();
        seasonPassBackground.Clear();
    }

    // ---- steps, in the order of the gardens that they require ----

    void PlaceRows()
    {
        RectTransformUtilities.DestroyChildren(steps);
        rows.Clear();
        var entries = from track in Enumerable.Range(0, seasonPass!.Count)
                      from tier in Enumerable.Range(0, seasonPass[track].Count)
                      orderby seasonPass[track].GetRequired(tier), track
                      select new SeasonPassRewardLayout.LayoutData(this, seasonPass, track, tier);
        float[] ends = [RoomAbove, RoomAbove];
        float last = RoomAbove - StepSpacing;
        foreach (var entry in entries)
        {
            if (rows.Count == 0) ends[1 - entry.TrackIndex] += PlaceInstructions(1 - entry.TrackIndex);
            var placed = CreateUtils.AddChild(steps, row);
            placed.SetData(entry);
            float top = MathF.Max(ends[entry.TrackIndex], last + StepSpacing);
            placed.Place(top);
            (last, ends[entry.TrackIndex]) = (top, top + entry.Size.Y + Gap);
            rows.Add(placed);
        }
        steps.Height = ends.Max();
    }

    /// Places the hint to scroll at the top of the column whose first step comes later. Returns the height that the hint takes.
    float PlaceInstructions(int track)
    {
        scrollInstructions.AnchoredPosition = new(SeasonPassRewardLayout.GetColumnX(track), -RoomAbove);
        return scrollInstructions.Height + Gap;
    }

    void SetContentHeight()
    {
        var completed = seasonPassCompletedLayout.Rectangle;
        completed.AnchoredPosition = completed.AnchoredPosition with { Y = -steps.Height };
        scrollRect.Content.Height = steps.Height + (seasonPassCompletedLayout.Object.ActiveSelf ? completed.Height : RoomBelow);
    }

    // ---- progress ----

    void ShowProgress()
    {
        int progress = Math.Min(seasonPass!.Progress, seasonPass.MaxProgress);
        progressLabel.Text = SafeSet.Format(StringConstants.SeasonPass.PopupSubHeader, "progress", $"{progress}", "target", $"{seasonPass.Goal}")!;
        progressMarkerLabel.Text = $"{progress}";
        progressMarker.Object.ActiveSelf = progress < seasonPass.MaxProgress;
        float end = steps.Height + (seasonPass.IsCompleted ? CompleteVineLengthBelow : VineLengthBelow);
        vine.Rectangle.Height = progressBar.Object.Parent!.Rectangle!.Height = end;
        progressBarBottom.Rectangle.AnchoredPosition = new(progressMarker.AnchoredPosition.X, -end);
        progressBarBottom.Color = progress == seasonPass.MaxProgress ? Styles.Get<Color>("leaf") : Colors.TextDefaultDarkBlue;
        GrowTo(progress);
    }

    /// Length of the vine for a number of submitted gardens, in canvas units.
    float GetProgressPosition(int progress)
    {
        int next = rows.FindIndex(one => one.RequiredCount > progress);
        if (next < 0) return progressBar.Rectangle.Height;
        float from = next == 0 ? 0 : rows[next - 1].Top + Hook, to = rows[next].Top + Hook;
        int reached = next == 0 ? 0 : rows[next - 1].RequiredCount;
        return from + (to - from) * (progress - reached) / (rows[next].RequiredCount - reached);
    }

    // ---- paid track ----

    void ShowPaidTrack()
    {
        bool isForSale = seasonPass is { IsPaid: false } && !isOver;
        footerTransform.Object.ActiveSelf = infoButton.ActiveSelf = isForSale;
        body.OffsetMin = body.OffsetMin with { Y = isForSale ? footerTransform.Height - FooterOverlap : 0 };
        warningLayout.Rectangle.AnchoredPosition = new(0, (isForSale ? footerTransform.Height : 0) + WarningOffsetY);
        checkMark.Color = Styles.Get<Color>(seasonPass!.IsPaid ? "leaf" : "faint");
        if (!isForSale) return;
        int waiting = seasonPass[SeasonPassData.PaidTrack].Required.Count(required => required <= seasonPass.Progress);
        footerUnlockLabel.Text = string.Format(waiting switch
        {
            0 => StringConstants.SeasonPass.PopupUnlockRewardsFooterZero,
            1 => StringConstants.SeasonPass.PopupUnlockRewardsFooter,
            _ => StringConstants.SeasonPass.PopupUnlockRewardsFooterPlural,
        }, waiting);
    }

    public void OnActivePassButtonPressed() => Activate("activate_pass");
    public void OnInfoButtonPressed() => Activate("info_button");
    public void OnSeasonPassShinyButtonPressed() => Activate(seasonPass is { IsNewUserPass: true } ? "welcome_pass" : "monthly_pass");

    void Activate(string interaction)
    {
        if (seasonPass is not { IsPaid: false } pass) return;
        if (pass.IsExpired)
        {
            ShowWarning(StringConstants.SeasonPass.EndedMessage);
            return;
        }
        EventManager.Invoke(AnalyticsEvent.OnSeasonPassActivationPopupOpened, (pass, interaction));
        SeasonPassManager.ShowActivatePopup(pass);
    }

    public void ShowWarning(string text) => warningLayout.SetData(text);
}
