using Aldervane.Core.Models;

namespace Corrowin.Core.Api.Package;

/// Decision from a platform's consent dialog. ConsentString contains its details in the platform's own format.
public sealed record CmpConsentData(bool IsGranted, string? ConsentString);

/// Consent management platform (CMP), which asks for consent in place of the game. A package that provides one registers it in <see cref="ProvidersApi"/>.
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
