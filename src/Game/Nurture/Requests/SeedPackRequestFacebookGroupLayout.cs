namespace Hollyrest;

/// Leads to where players trade seeds.
public class SeedPackRequestFacebookGroupLayout : Layout
{
    public void OnPressed()
    {
        EventManager.Invoke(UIEvent.OnAskForSeedPackFacebookButtonPressed);
        CanvasManager.Instance?.OpenWebView(GameConstants.Configs.Nurture.SeedTradingGroupLink);
    }
}
