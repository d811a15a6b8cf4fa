namespace Hollyrest;

/// Base of the popups that announce a newer version of the game. Takes the version number.
public abstract class UpdatePopup : Panel<string>
{
    readonly Label? versionText, updateText;

    protected abstract string Message { get; }

    protected override void Take(string version)
    {
        versionText?.Text = TextFormat.FormatLabelled(StringConstants.Settings.Version, version);
        updateText?.Text = Message.Replace("{Store Name}", Device.IsAndroidDevice ? StringConstants.PlayStore : StringConstants.AppStore);
    }

    public void OnUpdateNowPressedHandler()
    {
        if (GameConstants.Configs.AndroidAppURL is { Length: > 0 } store) CanvasManager.Instance?.OpenWebView(store);
    }
}

/// Announces an update that the player must install: this popup can't be closed.
public class ForcedUpdatePopup : UpdatePopup
{
    protected override string Message => StringConstants.YouMustDownload;

    public override void OnClosePressed() { }
}

public class SuggestedUpdatePopup : UpdatePopup
{
    protected override string Message => StringConstants.PleaseDownload;

    public void OnUpdateLaterPressedHandler() => OnClosePressed();
}
