using System.Text;
using System.Text.Json;
using Hollyrest.Backend.Calls;
using Kinloft.Common;
using Microsoft.AspNetCore.Routing;
using Sodium;

public class RealtimeTests : ServerTest
{
    protected override void AddRoutes(IEndpointRouteBuilder server) => server.Post("roses/{outcome}", static call =>
    {
        call.Push(new ServerTestEvent { String = call.Segment("outcome") });
        return call.Segment("outcome") == "grow" ? Response.Success() : Errors.General.EntityNotFound;
    });

    [Fact]
    public void A_player_hears_what_has_happened_and_nothing_that_has_not()
    {
        var player = NewGuest();
        using var listener = new Listener(Server, player);

        player.Post<StringResponse>("roses/wither", null);
        player.Post<StringResponse>("roses/grow", null);

        Assert.Equal("grow", listener.Hear<ServerTestEvent>().String);
    }

    [Fact]
    public void An_encrypted_channel_hides_what_it_brings_from_all_but_its_members()
    {
        var player = NewGuest();
        using var listener = new Listener(Server);
        string channel = $"private-encrypted-{player.PlayerId}";
        var proof = listener.Authorize(player, channel).Data!;
        listener.Subscribe(channel, proof.Auth);

        Server.Pushes.Send(channel, "Gift", """{"From":"Clover"}""");

        string text = listener.Next().Text;
        Assert.DoesNotContain("Clover", text);
        var locked = JsonSerializer.Deserialize<Dictionary<string, byte[]>>(text)!;
        byte[] opened = SecretBox.Open(locked["ciphertext"], locked["nonce"], Convert.FromBase64String(proof.SharedSecret!));
        Assert.Equal("""{"From":"Clover"}""", Encoding.UTF8.GetString(opened));
    }
}
