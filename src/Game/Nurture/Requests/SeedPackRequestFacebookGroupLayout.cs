namespace Hollyrest;

/// Row that opens the web page of the group in which players trade seeds.
public class SeedPackRequestFacebookGroupLayout : Layout
{
    readonly ImageLoader icon = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        icon.SetData(GameConstants.Images.GetImage(GameConstants.Images.TradingId));
    }

    public override void Clear()
    {
        base.Clear();
        icon.Clear();
    }

    public void OnPressed()
    {
        EventManager.Invoke(UIEvent.OnAskForSeedPackFacebookButtonPressed);
        CanvasManager.Instance?.OpenWebView(GameConstants.Configs.Nurture.SeedTradingGroupLink);
    }
}
