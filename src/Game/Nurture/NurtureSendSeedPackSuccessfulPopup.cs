namespace Hollyrest;

/// A friend gets what he has asked for.
public class NurtureSendSeedPackSuccessfulPopup : Panel
{
    public new sealed record Data(FriendUserData Friend, int SendCount, string PlantName);
}
