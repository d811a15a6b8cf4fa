namespace Hollyrest;

/// Explains how borrowing works: once by itself, and to whoever asks.
public class FreeUseInfoLayout : Layout
{
    const double FadeSeconds = 0.25;

    CanvasGroup Panel => field ??= Get<CanvasGroup>()!;

    public override void OnCreate() => Hide();

    public override void SetData(object? data)
    {
        base.SetData(data);
        Hide();
    }

    void Hide()
    {
        Tweens.Kill(Panel);
        (Panel.Alpha, Panel.BlocksPointer) = (0, false);
    }

    public void Toggle(bool isOpen)
    {
        Panel.BlocksPointer = isOpen;
        _ = Panel.FadeTo(isOpen ? 1 : 0, FadeSeconds);
    }

    public void ShowIfNotSeen()
    {
        if (Engine.Get<FriendsManager>() is not { IsCoopToFriendChallengeSeen: false } friends) return;
        friends.IsCoopToFriendChallengeSeen = true;
        Toggle(true);
    }

    public void OnClosePressed() => Toggle(false);
}
