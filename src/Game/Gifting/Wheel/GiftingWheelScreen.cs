using System.Collections;
using Tollmere.Transactions;

namespace Hollyrest;

/// The screen of the prize wheel: the player spins it, collects the prizes in a row, and claims them all in the end.
public class GiftingWheelScreen : Panel<GiftingWheelScreenData>
{
    /// Width that the row of prizes may take; it shrinks to fit.
    const float MaxRowWidth = 700;

    readonly List<ImageLoader> flowers = [];
    readonly WheelScreenBackgroundAnimation land = null!;
    readonly ImageLoader background = null!, logo = null!;
    readonly Label title = null!;
    readonly WheelProfilesLayout profilesLayout = null!;
    readonly WheelLayout wheelLayout = null!;
    readonly WheelSummaryLayout summaryLayout = null!;
    readonly Rectangle found = null!;
    readonly Layout foundTemplate = null!;

    bool isOver;
    Routine? missedPrizesRoutine;

    WheelScreenAnimation ScreenAnimation => field ??= Get<WheelScreenAnimation>()!;

    public override void OnCreate()
    {
        foreach (var (flower, id) in flowers.Zip(GameConstants.Images.WheelFlowerIds)) flower.SetData(GameConstants.Images.GetImage(id));
        summaryLayout.OnSummaryEnd = OnSummaryEnd;
        (wheelLayout.OnSpinning, wheelLayout.OnWon) = (OnSpinning, OnWon);
        wheelLayout.OnResultReceived = isHero => Tell(isHero ? "hero_prize" : "regular_prize", $"spin_{Shown?.SpinStatusData.SpinIndex}");
        this.Listen(UIEvent.OnGiftingWheelClaimed, () => Tell("summary", "claim"), whileEnabled: true);
        this.Listen(GameEvent.OnGiftingWheelUpdated, () =>
        {
            if (missedPrizesRoutine is not { IsRunning: true }) missedPrizesRoutine = Run(ShowMissedPrizes());
        }, whileEnabled: true);
    }

    public override void OnEnable() => EventManager.Invoke(NUFEvent.OnGiftingWheelEntered);

    protected override void Take(GiftingWheelScreenData data)
    {
        isOver = false;
        land.IsMoving = true;
        foreach (var told in Object.AllBelow<UIAnalytics>(inactive: true)) told.Data.FlowName = $"wheel_of_prizes_{data.SpinStatusData.WheelId}";
        var art = WheelArt.Current;
        background.SetData(GameConstants.Images.GetImage(art.WheelScreenBackground));
        logo.SetData(GameConstants.Images.GetImage(art.WheelScreenLogo));
        title.Text = art.WheelScreenLogo > 0 ? "" : art.Name;
        profilesLayout.SetData(data.ContributorFriendProfiles);
        wheelLayout.SetData(data.SpinStatusData);
        ScreenAnimation.Open(wheelLayout.PetalsPivot, isOver: data.SpinStatusData.SpinsRemaining < 1);
        ShowWonPrizes();
    }

    /// Lost response: shows prizes of spins that became known only through a later status update.
    IEnumerator ShowMissedPrizes()
    {
        while (wheelLayout.IsBusy || ScreenAnimation.IsPlaying) yield return null;
        if (Shown?.SpinStatusData.SpinIndex > 0) ScreenAnimation.HideFriends();
        ShowWonPrizes();
        wheelLayout.SetDirty();
    }

    /// Shows the prizes of earlier spins, or the summary after the last spin.
    void ShowWonPrizes()
    {
        if (Shown?.SpinStatusData is not { } status) return;
        RectTransformUtilities.DestroyChildren(found);
        for (int i = 0; i < Math.Min(status.SpinIndex, status.Rewards.Count); i++)
            AddPrizeSlot().SetData(new WheelRewardLayout.Data(status.Rewards[i], wheelLayout.IsHero(status.Petals[i], status.Rewards[i])));
        if (status.SpinsRemaining < 1) ShowSummary();
    }

    Layout AddPrizeSlot()
    {
        var place = CreateUtils.AddChild(found, foundTemplate);
        found.Object.LocalScale = new(Math.Min(1, MaxRowWidth / (found.Object.Children.Count * foundTemplate.Rectangle.Width * 1.12f)));
        return place;
    }

    void OnSpinning()
    {
        land.IsMoving = false;
        ScreenAnimation.Complete();
        ScreenAnimation.HideFriends();
    }

    void Tell(string content, string pressed)
    {
        if (Shown is null || AnalyticsUtils.GetUIAnalyticsData(Object) is not { } screen) return;
        EventManager.Invoke(AnalyticsEvent.TrackUI, screen with
        {
            ScreenContent = content,
            InteractionType = UIAnalyticsEnums.UIInteractionType.Tap,
            InteractionObject = pressed,
        });
    }

    void OnWon(LineItem reward, bool isHero)
    {
        var place = AddPrizeSlot();
        place.SetData(null);
        ScreenAnimation.Reveal(reward, isHero, place.Rectangle, () =>
        {
            place.SetData(new WheelRewardLayout.Data(reward, isHero));
            if (Shown?.SpinStatusData.SpinsRemaining < 1) ShowSummary();
        });
    }

    void ShowSummary()
    {
        if (isOver) return;
        isOver = true;
        land.IsMoving = true;
        found.SetActive(false);
        summaryLayout.SetData(Shown!.SpinStatusData);
        ScreenAnimation.ShowSummary();
    }

    /// Returns to the gifts' popup, then opens the seed boxes that were won, and asks the player to plant the trees.
    async void OnSummaryEnd()
    {
        // The back event would close a popup that has opened meanwhile, in place of this screen.
        await Wait.Until(static () => !Engine.IsRunning || CanvasManager.Instance?.TopPopup is null);
        if (!this.Exists() || !Engine.IsRunning) return;
        // That popup may have led the player to another screen.
        if (CanvasManager.Instance?.TopScreen == Object)
        {
            EventManager.Invoke(InputEvent.OnBackPressed);
            Engine.Get<GiftingManager>()?.OpenGiftingGiftsPopup();
        }
        if (Engine.Get<NurtureSeedPackBoxManager>() is { } boxes) await boxes.TryOpenSeedPackBoxes(force: true);
        if (Engine.Get<OTPManager>() is { } trees) await trees.UpdateTrees();
    }

    /// Remembers that a wheel in progress was left, so that it doesn't reopen at once.
    public override bool OnBackPressed()
    {
        Engine.Get<GiftingManager>()?.WasWheelLeft = Shown?.SpinStatusData.WheelId.Length > 0;
        // Tutorial: the flow starts again at the next visit, and must not block others until then.
        NUFManager.Instance?.InterruptFlow("NUFFirstWheel");
        return false;
    }

    public void OnLeavePressed() => EventManager.Invoke(InputEvent.OnBackPressed);

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        ScreenAnimation.Stop();
        background.Clear();
        logo.Clear();
        found.SetActive(true);
        RectTransformUtilities.DestroyChildren(found);
        wheelLayout.Clear();
        profilesLayout.Clear();
        summaryLayout.Clear();
    }
}
