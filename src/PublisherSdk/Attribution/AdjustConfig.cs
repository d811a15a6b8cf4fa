namespace Aldervane.Attribution.Adjust.Scripts.Config;

/// By which tokens the advertisers' network knows this game and what it tells. Without all of them, it is told nothing. The values may stand in AdjustConfig.xml.
public sealed class AdjustConfig
{
    public string AppToken { get; set; } = "";
    public string SetPropsToken { get; set; } = "";
    public string SetUserIdToken { get; set; } = "";

    public bool IsValid => AppToken.Length > 0 && SetPropsToken.Length > 0 && SetUserIdToken.Length > 0;

    public static AdjustConfig GetConfig() => Templates.ReadOrNew<AdjustConfig>();
}
