using Hollyrest;

sealed class ConsoleSamples : Samples
{
    public ConsoleSamples()
    {
        Add("DebugButton", Option("Go/User(int)"), ("long", Option("Tests/" + Tale)));
        Add("DebugLabel", Option("System/Version", () => "1.8.0"), ("long", Option("System/" + Tale, () => Tale)));
        Add("DebugToggle", Option("Ads/IsDebugLabel", new Dictionary<string, object> { ["get"] = () => true }));
        Add("DebugSlider", Option("Climate/Wind"));
    }

    static DebugMenu.DebugOption Option(string path, object? payload = null) => new(path, "", payload, 0);
    static DebugMenu.DebugOption Option(string path, Func<string> payload) => Option(path, (object)payload);
}
