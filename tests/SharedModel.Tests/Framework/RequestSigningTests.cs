using Kinloft.Common;
using static Kinloft.Common.RequestSigningUtility;

namespace SharedModel.Tests.Framework;

public class RequestSigningTests
{
    static readonly byte[] body = [0x0A, 0xFF, 0x00];

    [Theory]
    [InlineData("me/sessions", "a=1&b=2", false, "GET\n/me/sessions\na=1&b=2\n")]
    [InlineData("/me/sessions", "??a=1&b=2", true, "GET\n/me/sessions\na=1&b=2\nobfuscated")]
    [InlineData("/", null, false, "GET\n/\n\n")]
    public void The_signed_text_names_the_request(string path, string? query, bool obfuscated, string expected)
    {
        Assert.Equal(expected, BuildMessageString("Get", path, query, obfuscated, null, 0, 0));
        Assert.Equal(expected, BuildMessageString("Get", path, query, obfuscated, body, 0, 0));
        Assert.Equal(expected + "FF-00", BuildMessageString("Get", path, query, obfuscated, body, 1, 2));
    }

    [Fact]
    public void Signatures_are_those_of_any_other_implementation()
    {
        const string signature = "sh34ZZZL/kxOpy60FGDwQCScB/NMwzpDnXuQ8Kfnqag=";
        var message = BuildMessageString("Post", "me/sessions", "a=1&b=2", true, body, 0, body.Length);

        Assert.Equal(signature, ComputeSignature(DeriveSigningKey("token", "secret"), message));
        Assert.Equal(signature, ComputeSignature("SecretToken", "Post", "me/sessions", "a=1&b=2", true, new MemoryStream(body)));
    }

    [Fact]
    public void A_long_body_is_signed_alike_in_pieces_and_at_once()
    {
        var picture = new byte[10_000];
        new Random(1).NextBytes(picture);

        Assert.Equal(
            ComputeSignature("key", BuildMessageString("Put", "picture", "", false, picture, 0, picture.Length)),
            ComputeSignature("key", "Put", "picture", "", false, new MemoryStream(picture)));
    }

    [Fact]
    public void The_built_in_secret_signs_when_no_other_is_given() =>
        Assert.Equal(DeriveSigningKey("token", ""), DeriveSigningKey("token"));
}
