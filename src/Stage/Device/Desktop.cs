namespace Stage;

/// A computer in a phone's place: it makes up its ids when they are first asked for, and keeps them.
public sealed class Desktop : IPhone
{
    /// Puts a permission to the player, who may also leave it open: null. Until a game does, everything is allowed.
    public Action<string, Action<bool?>> AskPlayer { get; set; } = static (_, answer) => answer(true);

    public string DeviceId => Kept("device");
    public string VendorId => Kept("vendor");
    public string AdvertisingId => Kept("advertising");
    public string Carrier => "";
    public string NetworkType => "Unknown";

    public bool IsPermitted(string permission) => Preferences.Get(Key(permission), false);

    public bool IsDecided(string permission) => Preferences.Has(Key(permission));

    public void AskFor(string permission, Action<bool> answer, bool isAgain = false)
    {
        if (IsPermitted(permission) || !isAgain && IsDecided(permission)) answer(IsPermitted(permission));
        else AskPlayer(permission, allowed =>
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
