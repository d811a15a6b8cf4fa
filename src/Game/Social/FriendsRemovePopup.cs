namespace Hollyrest;

public partial class FriendsRemovePopup
{
    public sealed record Data(int UserId, bool ShowReportOption);
}
