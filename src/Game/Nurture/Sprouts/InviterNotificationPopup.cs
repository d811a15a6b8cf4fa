namespace Hollyrest;

/// Tells the player who has invited him, and where that is rewarded.
public class InviterNotificationPopup : Panel
{
    public new sealed record Data(string UserName);

    readonly Label nameLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        nameLabel.Text = (data as Data)?.UserName ?? "";
    }

    public void OnAchievementsPressed()
    {
        OnClosePressed();
        CanvasManager.Instance?.OpenPopup<AchievementsPopup>();
    }
}
