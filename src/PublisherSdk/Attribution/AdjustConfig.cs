namespace Aldervane.Attribution.Adjust.Scripts.Config;

/// Tokens for the attribution service, by platform. They may be set in AdjustConfig.xml; unless a platform has all three, nothing is reported there.
public sealed class AdjustConfig
{
    public string AppTokenAndroid { get; set; } = "";
    public string SetPropsTokenAndroid { get; set; } = "";
    public string SetUserIdTokenAndroid { get; set; } = "";
    public string AppTokenAmazonAndroid { get; set; } = "";
    public string SetPropsTokenAmazonAndroid { get; set; } = "";
    public string SetUserIdTokenAmazonAndroid { get; set; } = "";
    public string AppTokeniOS { get; set; } = "";
    public string SetPropsTokeniOS { get; set; } = "";
    public string SetUserIdTokeniOS { get; set; } = "";

    /// Null unless there are all three.
    public AdjustAttributionConfig? Find(string platform) => platform switch
    {
        "android" => AdjustAttributionConfig.Of(AppTokenAndroid, SetPropsTokenAndroid, SetUserIdTokenAndroid),
        "amazon" => AdjustAttributionConfig.Of(AppTokenAmazonAndroid, SetPropsTokenAmazonAndroid, SetUserIdTokenAmazonAndroid),
        "ios" => AdjustAttributionConfig.Of(AppTokeniOS, SetPropsTokeniOS, SetUserIdTokeniOS),
        _ => null,
    };

    public static AdjustConfig GetConfig() => Templates.ReadOrNew<AdjustConfig>();
}

/// Token of the app, and those of the two events that it reports.
public sealed record AdjustAttributionConfig(string App, string SetProps, string SetUserId)
{
    internal static AdjustAttributionConfig? Of(string app, string setProps, string setUserId) =>
        app.Length > 0 && setProps.Length > 0 && setUserId.Length > 0 ? new(app, setProps, setUserId) : null;
}
