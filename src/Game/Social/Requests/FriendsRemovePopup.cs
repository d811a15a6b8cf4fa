namespace Hollyrest;

/// Asks for confirmation before a friend is removed, and may also offer to report the friend's picture or name.
public class FriendsRemovePopup : Panel<FriendsRemovePopup.Data>
{
    public new sealed record Data(int UserId, bool ShowReportOption);

    readonly UserProfileGroup friend = null!;
    readonly FriendsRemoveLayout removeLayout = null!;
    readonly ReportUserLayout reportLayout = null!;

    public override void OnCreate()
    {
        reportLayout.PostSubmitAction = OnClosePressed;
        this.Listen(UIEvent.OnFriendRemoved, id => { if (id is int one && one == (base.Data as Data)?.UserId) OnClosePressed(); }, whileEnabled: true);
    }

    protected override void Take(Data data)
    {
        friend.SetData(Engine.Get<UserManager>()?.GetUserData(data.UserId).Profile);
        removeLayout.SetData(data.UserId);
        reportLayout.SetData(data.UserId);
        reportLayout.SetActive(data.ShowReportOption);
    }

    public override void Clear()
    {
        base.Clear();
        friend.Clear();
    }
}
