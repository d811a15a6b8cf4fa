namespace Hollyrest;

/// Asks whether a friend shall get the seed pack.
public class NurtureSendSeedPackConfirmationPopup : Panel
{
    public new sealed record Data(int NurtureId, int SendCount, FriendUserData Friend, Action? OnSend);
}
