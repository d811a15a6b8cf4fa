using System.Collections;
using Kinloft.Client.Config;

namespace Hollyrest;

// Messages and questions for the player before the game begins, one after the other.
public partial class Bootstrap
{
    /// Ends the start with a popup, because this version of the game is too old.
    static IEnumerator StopOutdatedVersion()
    {
        CanvasManager.Instance?.PushPopup<ForcedUpdatePopup>(GameConstants.Configs.LatestRequiredVersion);
        while (true) yield return null;
    }

    /// Checks the required version again: up to this point, the start may have used the settings of the last run.
    static IEnumerator RecheckRequiredVersion()
    {
        double end = Loop.UnscaledNow + ServerTimeout;
        yield return Wait.Until(() => ConfigService.IsCurrent || Loop.UnscaledNow > end);
        if (!IsAtLeast(GameConstants.Configs.LatestRequiredVersion)) yield return StopOutdatedVersion();
    }

    static IEnumerator ShowStartupPopups()
    {
        var canvas = CanvasManager.Instance!;
        yield return Wait.Until(static () => TermsOfServiceLayout.IsAccepted);
        if (AuthServices.IsAccountLost)
        {
            AuthServices.IsAccountLost = false;
            canvas.Message(StringConstants.DamagedSave.LostTitle, AuthServices.AccountLostMessage(), StringConstants.Ok);
            yield return Wait.While(() => canvas.PopupCount > 0);
        }
        if (Engine.Get<SettingsManager>()?.ShouldShowGDPR() == true)
        {
            canvas.OpenPopup<GDPRPopup>();
            yield return Wait.While(() => canvas.PopupCount > 0);
        }
        if (!IsAtLeast(GameConstants.Configs.LatestVersion)) canvas.PushPopup<SuggestedUpdatePopup>(GameConstants.Configs.LatestVersion);
        LocalStorage.SetLastVisitTime();
        if (Engine.Get<PushNotificationManager>()?.ShowFirstBootOptInPopup() == true) yield return Wait.While(() => canvas.PopupCount > 0);
    }

    static bool IsReadyToStart() =>
        CanvasManager.Instance is { PopupCount: 0 } canvas && canvas.TopScreen?.Get<LoadingScreen>() is not { IsFinished: false };

    /// Whether the game is this new. A version that can't be read shuts nobody out.
    static bool IsAtLeast(string? version) => !Version.TryParse(version, out var wanted) || !Version.TryParse(Product.Version, out var own) || own >= wanted;
}
