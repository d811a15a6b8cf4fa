using Kinloft.Client.Services;
using Stage;

public class ClientIdentifierTests : ServicesTest
{
    [Fact]
    public void The_installation_keeps_its_id_and_its_guest()
    {
        ClientIdentifier.Init();
        string id = ClientIdentifier.ClientId!;
        Assert.Matches("^[0-9a-f]{32}$", id);
        Assert.False(ClientIdentifier.IsTemporaryOfflineUser);
        Assert.Equal(id, Preferences.Get(".Kinloft.ClientId"));

        ClientIdentifier.IsTemporaryOfflineUser = true;
        ClientIdentifier.ClientId = null;
        ClientIdentifier.Init();
        Assert.Equal(id, ClientIdentifier.ClientId);
        Assert.True(ClientIdentifier.IsTemporaryOfflineUser);
        ClientIdentifier.IsTemporaryOfflineUser = false;
    }

    [Fact]
    public void Unsigned_preferences_that_are_no_numbers_read_as_zero()
    {
        Assert.Equal(5u, KinloftPlayerPrefs.GetUInt("seeds", 5));
        KinloftPlayerPrefs.SetUInt("seeds", uint.MaxValue);
        Assert.Equal(uint.MaxValue, KinloftPlayerPrefs.GetUInt("seeds"));
        KinloftPlayerPrefs.SetString(KinloftPlayerPrefs.MungeKey("seeds"), "many");
        Assert.Equal(0u, KinloftPlayerPrefs.GetUInt("seeds", 5));
    }
}
