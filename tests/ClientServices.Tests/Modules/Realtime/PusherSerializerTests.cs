using Kinloft.Client.Services;

public class PusherSerializerTests
{
    readonly PusherSerializer serializer = new();

    [Theory]
    [InlineData("""{"data":{"a":[1,"b"]}}""", """{"a":[1,"b"]}""")]
    [InlineData("""{"data":5}""", "5")]
    [InlineData("""{"data":"5"}""", "5")]
    public void A_property_can_be_read_as_text_whatever_it_holds(string json, string text) =>
        Assert.Equal(text, serializer.Deserialize<Dictionary<string, string>>(serializer.GetJsonWithStringProperty(json, "data"))!["data"]);

    [Fact]
    public void An_event_and_its_proof_keep_their_names()
    {
        var received = serializer.Deserialize<ServerPusherEvent>("""{"Type":"Gift","Base64Data":"AQ==","More":1}""")!;
        Assert.Equal(("Gift", "AQ=="), (received.Type, received.Base64Data));
        Assert.Equal("""{"auth":"a","channel_data":null}""", serializer.Serialize(new PusherAuthWrapper { auth = "a" }));
    }
}
