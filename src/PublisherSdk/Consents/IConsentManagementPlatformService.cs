using Aldervane.Core.Models;

namespace Corrowin.Core.Api.Package;

/// What the player has agreed to in a platform's dialog, in short and in the platform's own words.
public sealed record CmpConsentData(bool IsGranted, string? ConsentString);

/// A platform that asks players for their consent in the game's place. A package that brings one puts it into <see cref="ProvidersApi"/>.
public interface IConsentManagementPlatformService
{
    bool IsConsentManagementPlatformInitialized { get; }

    bool ShouldShowGdprConsentDialog();

    /// Whether the player can change his mind.
    bool ShouldShowGdprPreferencesDialog();

    void ShowGdprConsentDialog(Action<PlayerConsentStatus> listener);
    void ShowGdprPreferencesDialog(Action<PlayerConsentStatus> listener);

    event Action? OnInitializationCompleted;
    event Action<CmpConsentData>? OnConsentUpdated;
}
