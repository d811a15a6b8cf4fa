namespace Hollyrest;

/// Asks whether somebody shall no longer be a friend. Where it helps, his picture or name can be reported, too.
public class FriendsRemovePopup : Panel
{
    public new sealed record Data(int UserId, bool ShowReportOption);

    readonly FriendsRemoveLayout removeLayout = null!;
    readonly ReportUserLayout reportLayout = null!;

    public override void OnCreate()
    {
        reportLayout.PostSubmitAction = OnClosePressed;
        this.Listen(UIEvent.OnFriendRemoved, id => { if (id is int one && one == (base.Data as Data)?.UserId) OnClosePressed(); }, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not Data friend) return;
        removeLayout.SetData(friend.UserId);
        reportLayout.SetData(friend.UserId);
        reportLayout.SetActive(friend.ShowReportOption);
    }
}
