namespace Stage;

/// Stands in for a phone on desktop computers: generates the device ids on first use and remembers which permissions the player has granted.
public sealed class Desktop : IDevice
{
    /// Asks the player for a permission; the answer is null if the player doesn't decide. Grants everything unless the game replaces it.
    public Action<string, Action<bool?>> PromptForPermission { get; set; } = static (_, answer) => answer(true);

    public string DeviceId => Kept("device");
    public string VendorId => Kept("vendor");
    public string AdvertisingId => Kept("advertising");
    public string Carrier => "";
    public string NetworkType => "Unknown";

    public bool IsPermitted(string permission) => Preferences.Get(Key(permission), false);

    public bool IsDecided(string permission) => Preferences.Has(Key(permission));

    public void RequestPermission(string permission, Action<bool> answer, bool isAgain = false)
    {
        if (IsPermitted(permission) || !isAgain && IsDecided(permission)) answer(IsPermitted(permission));
        else PromptForPermission(permission, allowed =>
        {
            if (allowed is { } decided) Preferences.Set(Key(permission), decided);
            answer(allowed == true);
        });
    }

    static string Key(string permission) => $"permission.{permission}";

    static string Kept(string name)
    {
        string key = $"id.{name}";
        if (!Preferences.Has(key)) Preferences.Set(key, Guid.NewGuid().ToString());
        return Preferences.Get(key);
    }
}
