using ProtoBuf;

namespace Kinloft.Common;

/// Signed data from Game Center that proves the player's identity.
[ProtoContract]
public class GameCenterAuthRequest
{
    [ProtoMember(1)] public string? PublicKeyUrl { get; set; }
    [ProtoMember(2)] public string? PlayerId { get; set; }
    [ProtoMember(3)] public string? BundleIdentifier { get; set; }
    [ProtoMember(4)] public string? Signature { get; set; }
    [ProtoMember(5)] public string? Salt { get; set; }
    [ProtoMember(6)] public long Timestamp { get; set; }
    [ProtoMember(7)] public string? PlayerName { get; set; }

    public GameCenterAuthRequest() { }

    public GameCenterAuthRequest(
        string? publicKeyUrl, string? playerId, string? playerName, string? bundleIdentifier, string? signature, string? salt, long timestamp)
    {
        PublicKeyUrl = publicKeyUrl;
        PlayerId = playerId;
        PlayerName = playerName;
        BundleIdentifier = bundleIdentifier;
        Signature = signature;
        Salt = salt;
        Timestamp = timestamp;
    }

    public bool IsValid() =>
        !new[] { PublicKeyUrl, PlayerId, BundleIdentifier, Signature, Salt }.Any(string.IsNullOrEmpty) && Timestamp > 0;

    /// Returns a placeholder email address, derived from the player id, for accounts that have none.
    public string GameCenterEmail() => PlayerId!.Sha1() + CommonConstants.GameCenterEmailSuffix;

    /// Hides the signature: whoever has it can sign in as the player.
    public override string ToString() => $"""
        pluginKeyUrl: {PublicKeyUrl}
        playerId: {PlayerId}
        bundleIdentifier: {BundleIdentifier}
        signature: {(string.IsNullOrEmpty(Signature) ? "" : "***")}
        salt: {Salt}
        timestamp: {Timestamp}
        """;
}
