namespace Hollyrest;

/// Button for a part of the community, with a badge. Without a callback, it is disabled and pale.
public class CommunityFooterButtonLayout : Layout
{
    /// Count returns the number for the badge.
    public sealed record CommunityFooterButtonData(string LabelText, string Icon, Action? OnPressed, Func<int>? Count);

    readonly Label label = null!;
    readonly Icon icon = null!;
    readonly Badge badge = null!;
    readonly Button button = null!;

    CommunityFooterButtonData? data;

    public override void OnCreate() => this.Listen(GameEvent.OnUnreadChanged, SetDirty);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        (label.Text, icon.Kind, button.Interactable) = (this.data.LabelText, this.data.Icon, this.data.OnPressed is not null);
    }

    public override void Refresh()
    {
        base.Refresh();
        int waiting = data?.Count?.Invoke() ?? 0;
        badge.Set(waiting, hideAtZero: true);
        badge.SetActive(waiting > 0);
    }

    public void OnPressed() => data?.OnPressed?.Invoke();
}
