namespace Hollyrest;

/// Progress bar of the tickets that the player has for the next prize wheel. Their number is shown at the bar's tip.
public class GiftingProgressBarLayout : Layout
{
    const int TicketSize = 25, NeededTicketSize = 23;

    readonly Label descriptionLabel = null!, progressLabel = null!;
    readonly Box progressBarFill = null!;
    readonly Rectangle track = null!, tip = null!;

    int currentCount;

    static GiftingManager? Manager => Engine.Get<GiftingManager>();

    /// Called when the wheel beside the bar is tapped.
    public Action? WheelPressed { get; set; }
    /// Called when the bar itself is tapped.
    public Action? TicketsPressed { get; set; }
    /// Target of the tooltips about the wheel and the tickets.
    public readonly UITarget Target = null!;

    public void OnWheelPressed() => WheelPressed?.Invoke();
    public void OnTicketsPressed() => TicketsPressed?.Invoke();

    /// Where tickets land.
    public SceneObject Tip => tip.Object;

    public override void Refresh()
    {
        base.Refresh();
        if (Manager is not { } manager) return;
        descriptionLabel.SetActive(manager.MaxFriendTickets > 0);
        descriptionLabel.Text = string.Format(StringConstants.Gifting.CollectTicketsToWin,
            TextFormat.ToCurrencyLabelWithSizedIcon(GiftingManager.CurrentTicketsLineItem with { c = manager.MaxFriendTickets }, NeededTicketSize));
        Show(GiftingManager.CurrentTickets);
    }

    /// Adds a ticket that has landed. The server keeps tickets beyond the bar's maximum for the next wheel.
    public void AddProgress()
    {
        Show(Math.Min(currentCount + 1, Manager?.MaxFriendTickets ?? 0));
        Tip.LocalScale = new(1.25f);
        _ = tip.ScaleTo(1, 0.3).Ease(Ease.OutBack);
    }

    void Show(int count)
    {
        int most = Manager?.MaxFriendTickets ?? 0;
        bool isFilled = currentCount < most && count >= most;
        currentCount = count;
        if (isFilled) EventManager.Invoke(AudioEvent.OnTicketThresholdReached);
        float share = most == 0 ? 1 : Math.Clamp((float)currentCount / most, 0, 1);
        progressBarFill.Rectangle.SizeDelta = progressBarFill.Rectangle.SizeDelta with { X = track.Width * share };
        tip.AnchoredPosition = tip.AnchoredPosition with { X = Math.Clamp(track.Width * share, tip.Width / 2, track.Width - tip.Width / 2) };
        var tickets = GiftingManager.CurrentTicketsLineItem with { c = currentCount };
        progressLabel.Text = $"{TextFormat.ToCurrencyLabelWithSizedIcon(tickets, TicketSize, maxOut: most > 0 && currentCount >= most)}/{most}";
    }

    public override void Clear()
    {
        base.Clear();
        currentCount = 0;
    }
}
