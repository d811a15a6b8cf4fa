using Aldervane.Common.PlayerConsent;

namespace Aldervane.Core.Models;

/// One of the consent questions, with the keys under which its answer is stored.
public sealed class PlayerConsentData
{
    /// Whether others may have the player's data.
    public static readonly PlayerConsentData DataSharing = new("share_data", "DataSharing", PlayerConsentStatus.Granted);

    /// Age restriction for children (COPPA). Granted means that the player is restricted.
    public static readonly PlayerConsentData Coppa = new("COPPA", "Coppa", PlayerConsentStatus.Unknown);

    public static readonly PlayerConsentData Gdpr = new("GDPR", "Gdpr", PlayerConsentStatus.Unknown);

    public static readonly IReadOnlyList<PlayerConsentData> ConsentsData = [DataSharing, Coppa, Gdpr];

    PlayerConsentData(string name, string key, PlayerConsentStatus defaultStatus)
    {
        (Name, DefaultStatus) = (name, defaultStatus);
        (StatusKey, StringKey) = ($"Corrowin.PlayerProfile.{key}Consent", $"Corrowin.PlayerProfile.{key}ConsentString");
    }

    public string Name { get; }

    /// The answer in the format of the consent platform, for services that can read it.
    public string? ConsentString { get; set; }

    internal string StatusKey { get; }
    internal string StringKey { get; }

    internal PlayerConsentStatus DefaultStatus { get; }

    /// Stores the answer. Null until the core package has been initialised.
    public ConsentProvider? Provider { get; internal set; }
}
