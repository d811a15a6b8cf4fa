using System.Numerics;
using Tollmere.Ads;

namespace Hollyrest;

/// Plays each of the game's animations, for those who look for one.
public class MotionPage : Layout
{
    readonly SceneObject popup = null!, bee = null!, blossom = null!, flying = null!;
    readonly CountingLabelAnimation counting = null!;
    readonly FillToPositionAnimation filling = null!;
    readonly TranslateToPositionAnimation moving = null!;
    readonly TextRolloverAnimation rollover = null!;
    readonly TextEllipsisAnimation ellipsis = null!;
    readonly RepeatingLightSheenAnimation sheen = null!;
    readonly DangleAnimation dangle = null!;
    readonly RepeatingScaleAnimation beat = null!;
    readonly List<SelectionAnimations> options = [];
    readonly ExpandOutAndInAnimation expanding = null!;
    readonly RTPair pair = null!;
    readonly PillClaimAnimation claim = null!;
    readonly OwnedCountAnimation owned = null!;
    readonly CurrencyButtonAnimation currencyButton = null!;
    readonly CurrencyEarnedNotificationAnimation notice = null!;
    readonly ImageLoadingAnimation imageLoading = null!;
    readonly LoadingAnimation flower = null!;
    readonly Container rows = null!;
    readonly LoadingScreenAnimation pan = null!;
    readonly UserTitlePopAnimation title = null!;
    readonly FlyUpBannerAnimation banner = null!;
    readonly CurrencyInfoButtonAnimation info = null!;
    readonly SingleRectSizeAnim resizing = null!;
    readonly GenericAreaPulse pulse = null!;
    readonly RemoteParticleEmitter emitter = null!;
    readonly GiftingTreeDaySevenParticles fireworks = null!;
    readonly TurnOffAdsBannerAnimation noAds = null!;

    int taps;
    readonly HashSet<string> there = [];

    public override void OnCreate()
    {
        counting.Set("{0} petals", 0);
        imageLoading.Initialize();
        pair.SaveInitialStates();
        pan.Initialize();
        rows.ChildLayout = new ListLayout(new(10));
        rows.PushList(Enumerable.Range(0, 3));
    }

    /// Alternates between true (forwards) and false (back) for each method that calls it.
    bool ToggleDirection([System.Runtime.CompilerServices.CallerMemberName] string card = "") => there.Add(card) || !there.Remove(card);

    public void Appear() => AnimUtils.GetCloseTween(popup, () => AnimUtils.GetOpenTween(popup));
    public void Follow() => AnimUtils.DOMoveInTargetLocalSpace(bee, blossom, new(0, 30, 0), 1);

    public void Count()
    {
        bool up = ToggleDirection();
        counting.Play(up ? 0 : 250, up ? 250 : 0);
        filling.Play(up ? 260 : 20);
        moving.Play(new(up ? 260 : 0, 0));
    }

    public void RollOver() => rollover.PlayTextRollover((++taps % 20).ToString());

    public void GrowDots()
    {
        if (ToggleDirection()) ellipsis.Play();
        else ellipsis.Stop();
    }

    public void Shine() => sheen.PlayOnce();
    public void Swing() => dangle.TriggerDangleAnimation();
    public void Beat() => beat.PlayAnimationOnce();

    public void Choose()
    {
        int chosen = taps++ % options.Count;
        for (int i = 0; i < options.Count; i++)
            if (i == chosen) options[i].AnimateSelection(0.8f, 1.15f);
            else options[i].AnimateUnselection(0.3f, 0.85f, Ease.OutQuad);
    }

    public void Widen() => expanding.Show(180, 56, 0.5f, 0.4f, Ease.OutBack, 0, 1);
    public void Claim() => claim.FullSequence();
    public void Own() => owned.Play();

    public void Grow()
    {
        if (ToggleDirection()) new Sequence().Insert(0, pair.DoExpandMove(0.4f)).Insert(0, pair.DoExpandSizeDelta(0.4f));
        else new Sequence().Insert(0, pair.DoRestoreMove(0.4f)).Insert(0, pair.DoRestoreSizeDelta(0.4f));
    }

    public void Earn() => currencyButton.CoinSequence(100);
    public void Notify() => notice.Play();

    public void LoadPicture()
    {
        imageLoading.Play();
        Tweens.After(2.5, imageLoading.Stop).With(this);
    }

    public void Wait()
    {
        flower.Play();
        flower.FinishThenStop();
    }

    public void Collapse() => rows.GetInstance(0)?.Get<DailyRewardCollapseAnimation>()?.Play();

    public void Pan()
    {
        pan.Initialize();
        pan.DoAnimation();
    }

    public void Announce()
    {
        banner.Clear();
        title.Prepare();
        new Sequence().Append(banner.AppearSequence()).AppendWait(0.4).Append(title.PopTitleSequence()).Join(banner.DisappearSequence());
    }

    public void Pop()
    {
        if (ToggleDirection()) info.ShrinkInfoButton(1);
        else info.PopInfoButton(null);
    }

    public async void Resize()
    {
        resizing.Target = new(220, 80);
        if (!await resizing.Play()) return;
        resizing.Target = new(80, 80);
        await resizing.Play();
    }

    public void Pulse() => pulse.PlayOnce();

    public void Sparkle()
    {
        emitter.AddEmitterTransform(flying);
        emitter.Play(1);
        flying.SlideTo(new Vector2(ToggleDirection() ? 120 : -120, 30), 1).Ease(Ease.InOutCubic);
    }

    public void Fire() => fireworks.FireworkSequence(fireworks.Object.Position);

    public void Accept()
    {
        if (!ToggleDirection())
        {
            noAds.OnAdsRemoved();
            return;
        }
        noAds.Clear();
        noAds.ShowBanner(true);
    }
}
