using Verrow.Common.Nurture;

namespace Hollyrest;

/// A sprout that can be shared with friends for a while. It goes once that is over.
public class NurtureSproutBadge : Layout
{
    readonly ImageLoader iconImageLoader = null!;
    readonly CountdownLayout countdownLayout = null!;

    NurtureSproutBadgeData? sprout;

    public CanvasGroup CanvasGroup => Get<CanvasGroup>()!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        sprout = data is SproutDto shared ? new NurtureSproutBadgeData().Set(shared) : null;
        Object.ActiveSelf = false;
        if (sprout is null) return;
        countdownLayout.Clear();
        countdownLayout.OnCountdownStarted += static () => EventManager.Invoke(GameEvent.OnNurtureSproutBadgeCountdownStarted);
        countdownLayout.OnCountdownEnded += static () => EventManager.Invoke(GameEvent.OnNurtureSproutBadgeCountdownEnded);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        Object.ActiveSelf = sprout is not null && Engine.Get<NurtureManager>()?.CanShareSprout() == true;
        if (!Object.ActiveSelf) return;
        iconImageLoader.SetData(NurtureUtils.GetSproutImageAddress(sprout!.NurtureId));
        countdownLayout.SetData(sprout.EndTime);
    }

    public void OnPressed() => EventManager.Invoke(GameEvent.OnNurtureSproutBadgeButtonPressed, sprout);

    public override void Clear()
    {
        base.Clear();
        sprout = null;
        iconImageLoader.Clear();
        countdownLayout.Clear();
    }
}
