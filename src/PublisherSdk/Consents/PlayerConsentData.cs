using Aldervane.Common.PlayerConsent;

namespace Aldervane.Core.Models;

/// The questions that players are asked.
public sealed class PlayerConsentData
{
    /// Whether others may have the player's data.
    public static readonly PlayerConsentData DataSharing = new("share_data", "DataSharing", PlayerConsentStatus.Granted);

    /// Whether the player is old enough.
    public static readonly PlayerConsentData Coppa = new("COPPA", "Coppa", PlayerConsentStatus.Unknown);

    public static readonly PlayerConsentData Gdpr = new("GDPR", "Gdpr", PlayerConsentStatus.Unknown);

    public static readonly IReadOnlyList<PlayerConsentData> ConsentsData = [DataSharing, Coppa, Gdpr];

    PlayerConsentData(string name, string key, PlayerConsentStatus defaultStatus)
    {
        (Name, DefaultStatus) = (name, defaultStatus);
        (StatusKey, StringKey) = ($"Corrowin.PlayerProfile.{key}Consent", $"Corrowin.PlayerProfile.{key}ConsentString");
    }

    public string Name { get; }

    /// The answer as a platform that asks players writes it, for those who can read that.
    public string? ConsentString { get; set; }

    internal string StatusKey { get; }
    internal string StringKey { get; }

    /// Holds until the player is asked.
    internal PlayerConsentStatus DefaultStatus { get; }

    /// Knows the answer, once the packages have started.
    public ConsentProvider? Provider { get; internal set; }
}
