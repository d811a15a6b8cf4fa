using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Animates a daily gift: it falls from the tree and opens, and its check mark flies to the monthly present. Also brings the monthly present forward once it is
/// full.
public class LoginRewardDailyAnimation : Component
{
    const string LastGift = "DaySevenLoginRewardItem", BigPresent = "LoginRewardGiftBox";
    const int LastDay = 7;
    const float ClaimSeconds = 0.8f, EnlargedScale = 1.2f, TargetPopSeconds = 0.7f;
    const double CurrencyDelay = 0.5, BrightenDelay = 0.6, MarkSeconds = 0.6, SwellSeconds = 0.4, DarkenSeconds = 0.2,
        ShrinkSeconds = 0.7, ForwardSeconds = 0.75, MonthlyFadeSeconds = 0.5, ContentsDelay = 0.7, MaxTapWaitSeconds = 100_000;

    readonly SceneObject checkmark = null!, checkMarkTarget = null!;
    readonly MonthlyLoginProgressBar monthlyLoginProgressBar = null!;
    readonly LoginRewardNotifyGroup loginRewardNotifyGroup = null!;
    readonly LoginRewardGiftBox giftBox = null!;
    readonly MonthlyLoginRewardOverlay monthlyOverlay = null!;
    readonly CanvasGroup monthlyCanvasGroup = null!, monthlyWords = null!;
    readonly Particles burst = null!;

    /// The monthly present's way to the middle, and the animation that waits there for a tap.
    Sequence? coming, waiting;

    Sequence? sequence;
    bool isPresentClosed;

    public bool IsPlaying => sequence is { IsPlaying: true };
    public bool IsOpeningPresent { get; private set; }

    LoginRewardPopup popup = null!;

    static UserLoginRewardData? Monthly => Engine.Get<LoginRewardManager>()?.MonthlyRewardData;

    public override void OnCreate() => popup = Get<LoginRewardPopup>()!;
    public override void OnEnable() => Reset();

    public override void OnDisable()
    {
        // Callers await the end of the sequence, so it is completed, except when the whole game ends.
        if (IsPlaying && Engine.IsRunning) sequence!.Complete();
        Reset();
    }

    void Reset()
    {
        checkmark.ActiveSelf = IsOpeningPresent = isPresentClosed = false;
        TweenUtils.SafeKill(waiting);
        (monthlyCanvasGroup.Alpha, monthlyCanvasGroup.Interactable, monthlyCanvasGroup.BlocksPointer) = (0, false, false);
        monthlyWords.Alpha = 0;
    }

    /// Plays the opening of a daily gift. The task ends with the animation, also if a tap cuts it short.
    public Task OpenGift(IReadOnlyCollection<LineItem> rewards, LoginRewardItem item) =>
        EffectsLayerController.Play(sequence = new Sequence().With(this).Append(Open(rewards, item)));

    /// Plays what follows a claim: the check mark flies to the monthly present, and the next day is marked as tomorrow's.
    public Task ShowNextDay(LoginRewardItem? lastItem, LoginRewardItem? nextItem)
    {
        sequence = new Sequence().With(this);
        if (lastItem is not null) sequence.Append(MoveCheckMarkToPresent(lastItem));
        if (nextItem is not null) sequence.Append(nextItem.SetTomorrowSequence());
        if (Monthly is not { IsClaimable: true }) sequence.Append(loginRewardNotifyGroup.AnimateUp(popup.PopupData?.Daily));
        return EffectsLayerController.Play(sequence);
    }

    Sequence Open(IReadOnlyCollection<LineItem> rewards, LoginRewardItem item)
    {
        var opening = popup.GiftTree.FallSequence(item.Middle).Append(() =>
        {
            burst.Object.Position = item.Middle;
            burst.Play();
            EventManager.Invoke(AudioEvent.OnClaimCurrency, rewards);
        });
        double landed = opening.Duration;
        opening.Insert(landed, item.ClaimedSequence(ClaimSeconds));
        double departure = landed + CurrencyDelay;
        if (item.LoginRewardItemData is { Day: LastDay }) departure = opening.Insert(landed, CelebrateWeek(item)).Duration - BrightenDelay;
        if (rewards.Any(LineItemUtils.IsCoinsOrDiamonds))
            opening.Insert(departure, EffectsLayerController.Controller?.GetPlayCurrencyAnimation(rewards, item.Middle, null).Sequence);
        return opening.Append(item.FadeSequence());
    }

    /// Celebrates the week's last gift: it is raised above the dimmed screen, with fireworks and leaves from the tree.
    Sequence CelebrateWeek(LoginRewardItem item)
    {
        if (EffectsLayerController.Controller is not { } effects) return new();
        item.RegisterAs(LastGift);
        var fireworks = effects.GiftingTreeDaySevenParticles;
        var week = new Sequence()
            .Insert(0, () => Raise(LastGift, true))
            .Insert(0, fireworks.FireworkSequence(item.Middle))
            .Insert(0, fireworks.GiftingTreeBurstSequence(popup.GiftTree.Crown));
        return week.AppendWait(BrightenDelay).Append(() => Raise(LastGift, false));
    }

    /// Raises the content above the dimmed screen, or puts it back.
    void Raise(string content, bool raise)
    {
        if (EffectsLayerController.Controller is not { } effects) return;
        effects.Dim(this, raise);
        effects.Raise(content, raise);
    }

    /// Moves the check mark in an arc to the end of the monthly progress bar, then shows the bar's progress.
    Sequence MoveCheckMarkToPresent(LoginRewardItem item)
    {
        if (Monthly is { IsCompleted: true }) return new();
        var (mark, sign) = (checkmark.Get<Box>()!, checkmark.Below<Icon>(inactive: true)!);
        return new Sequence().Insert(0, () =>
            {
                (checkmark.ActiveSelf, checkmark.Position, checkmark.LocalScale) = (true, item.CheckMark.Position, Vector3.One);
                (mark.Color, sign.Color) = (Styles.Get<Color>("leaf"), Color.White);
            })
            .Insert(0, monthlyLoginProgressBar.AnimateContentScale(EnlargedScale, SwellSeconds))
            .Insert(0.01, checkmark.ScaleTo(1.6f, 0.2)).Insert(0.2, checkmark.ScaleTo(1, MarkSeconds))
            .Insert(0.01, Tweens.Run(0f, 1, MarkSeconds + 0.2, time =>
            {
                Vector3 from = item.CheckMark.Position, to = checkMarkTarget.Position, aside = new(MathF.Min(from.X, to.X) - 120, (from.Y + to.Y) / 2, 0);
                checkmark.Position = Vector3.Lerp(Vector3.Lerp(from, aside, time), Vector3.Lerp(aside, to, time), time);
            }).Ease(Ease.InOutQuad))
            .Append(mark.ColorTo(Color.White, DarkenSeconds)).Join(sign.ColorTo(Styles.Get<Color>("ink"), DarkenSeconds))
            .Append(() => checkmark.ActiveSelf = false)
            .Append(monthlyLoginProgressBar.UpdateProgressBar())
            .Join(LoginRewardItem.Pop(checkMarkTarget, TargetPopSeconds)).Join(Monthly is { IsClaimable: true } ? giftBox.TransitionToGreen() : null)
            .Join(giftBox.BounceSequence()).Join(monthlyLoginProgressBar.AnimateContentScale(1, ShrinkSeconds));
    }

    // ---- the big present ----

    public void BeginMonthlyRewardTransition()
    {
        IsOpeningPresent = isPresentClosed = true;
        popup.DailyGroup.Interactable = false;
        monthlyCanvasGroup.Interactable = monthlyCanvasGroup.BlocksPointer = true;
        sequence = coming = new Sequence().With(this).Append(giftBox.TransitionToGreen());
        double start = coming.Duration;
        coming.Insert(start, popup.DailyGroup.FadeTo(0, MonthlyFadeSeconds))
            .Insert(start, monthlyCanvasGroup.FadeTo(1, ForwardSeconds)).Insert(start, monthlyWords.FadeTo(1, ForwardSeconds))
            .Insert(start, giftBox.ForwardSequence(ForwardSeconds)).Then(() => giftBox.Wait(OpenGiftBox));
    }

    /// The screen is dimmed only while the popup is on top, so that a popup above it, such as an error message, is bright.
    public override void OnUpdate()
    {
        bool isInFront = isPresentClosed && CanvasManager.Instance?.TopPopup == popup.Object;
        if (isInFront == waiting is { IsActive: true }) return;
        if (isInFront) WaitForTap();
        else waiting!.Kill();
    }

    void WaitForTap()
    {
        waiting = new Sequence().With(this).Insert(0, () => Raise(BigPresent, true)).AppendWait(MaxTapWaitSeconds).OnKill(() => Raise(BigPresent, false));
        EffectsLayerController.Controller?.InitializeAnimation(new EffectsLayerAnimation
        {
            Id = "GiftBoxTapMeAnimation", Sequence = waiting, LeaveScreenDimOnTap = true, SkipAction = OnTapped,
        });
    }

    /// Opens the present on a tap anywhere but on a close button.
    void OnTapped()
    {
        if (Pointers.Held.All(static finger => DimPanel.IsOnCloseButton(finger.Position))) return;
        coming?.Complete();
        giftBox.Open();
    }

    void OpenGiftBox() => _ = Open();

    /// Claims the monthly reward and opens the present once the server has answered. If the request fails, the present stays closed and can be tapped again.
    async Task Open()
    {
        _ = giftBox.OnUserTapSequence();
        if (await monthlyOverlay.Claim() is { } rewards)
        {
            if (!popup.IsOpen)
            {
                EffectsLayerController.Controller?.PlayCurrencyAnimation(rewards);
                Engine.Get<LoginRewardManager>()?.TryShowNextRewardPopup();
                return;
            }
            burst.Object.Position = giftBox.Object.Position;
            burst.Play();
            sequence = new Sequence().With(this).Insert(0, giftBox.SplitSequence()).Insert(ContentsDelay, () =>
            {
                isPresentClosed = false;
                monthlyOverlay.Show(rewards);
            });
        }
        else if (popup.IsOpen) giftBox.Wait(OpenGiftBox);
    }
}
