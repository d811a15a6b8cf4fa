namespace Hollyrest;

/// Asks whether somebody shall no longer be a friend. Where it helps, his picture or name can be reported, too.
public class FriendsRemovePopup : Panel<FriendsRemovePopup.Data>
{
    public new sealed record Data(int UserId, bool ShowReportOption);

    readonly FriendsRemoveLayout removeLayout = null!;
    readonly ReportUserLayout reportLayout = null!;

    public override void OnCreate()
    {
        reportLayout.PostSubmitAction = OnClosePressed;
        this.Listen(UIEvent.OnFriendRemoved, id => { if (id is int one && one == (base.Data as Data)?.UserId) OnClosePressed(); }, whileEnabled: true);
    }

    protected override void Take(Data friend)
    {
        removeLayout.SetData(friend.UserId);
        reportLayout.SetData(friend.UserId);
        reportLayout.SetActive(friend.ShowReportOption);
    }
}
