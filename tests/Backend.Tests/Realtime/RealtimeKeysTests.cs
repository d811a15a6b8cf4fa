using Hollyrest.Backend.Realtime;
using Microsoft.Extensions.Configuration;

public class RealtimeKeysTests
{
    [Fact]
    public void Keys_that_are_set_outlive_the_server_and_others_do_not()
    {
        (string, string?)[] settings = [("Realtime:Key", "orchard"), ("Realtime:Secret", "a"), ("Realtime:EncryptionSecret", "b")];
        Assert.True(Keys(settings).IsSigned(Keys(settings).Sign("1.2", "private-1"), "1.2", "private-1"));
        Assert.StartsWith("orchard:", Keys(settings).Sign("1.2", "private-1"));
        Assert.Equal(Keys(settings).EncryptionKey("private-encrypted-1"), Keys(settings).EncryptionKey("private-encrypted-1"));

        Assert.False(Keys().IsSigned(Keys().Sign("1.2", "private-1"), "1.2", "private-1"));
        Assert.NotEqual(Keys().EncryptionKey("private-encrypted-1"), Keys().EncryptionKey("private-encrypted-1"));
    }

    static RealtimeKeys Keys(params (string Name, string? Value)[] settings) =>
        new(new ConfigurationBuilder().AddInMemoryCollection(settings.Select(static setting => KeyValuePair.Create(setting.Name, setting.Value))).Build());
}
