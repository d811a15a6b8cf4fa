namespace Hollyrest;

/// Tells that there is a newer version of the game, which is its data.
public abstract class UpdatePopup : Panel
{
    readonly Label? versionText, updateText;

    protected abstract string Message { get; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not string version) return;
        versionText?.Text = TextFormat.Labelled(StringConstants.Settings.Version, version);
        updateText?.Text = Message.Replace("{Store Name}", Device.IsAndroidDevice ? StringConstants.PlayStore : StringConstants.AppStore);
    }

    public void OnUpdateNowPressedHandler()
    {
        if (GameConstants.Configs.AndroidAppURL is { Length: > 0 } store) Engine.Get<CanvasManager>()?.OpenWebView(store);
    }
}

/// There is no way past it.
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
