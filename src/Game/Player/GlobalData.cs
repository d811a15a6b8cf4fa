namespace Hollyrest;

/// Shortcuts to the data that the managers hold. While a manager is missing, its data is null or a default.
public static class GlobalData
{
    public static UserData? UserData => Engine.Get<UserManager>()?.UserData;

    public static GameData? GameData => Engine.Get<GameDataManager>()?.GameData;
    public static bool HasData => GameData is not null;

    /// The running community event, or else the last one, with the player's progress in it.
    public static CoopData? CoopData => Engine.Get<CoopManager>()?.Data;

    /// Season pass of the month, and the one for new players.
    public static SeasonPassData? SeasonPassData => Engine.Get<SeasonPassManager>()?.RegularSeasonPassData;
    public static SeasonPassData? NewUserSeasonPassData => Engine.Get<SeasonPassManager>()?.NewUserSeasonPassData;

    /// The garden that is being designed, if one is.
    public static DesignData? DesignData => Engine.Get<DesignManager>()?.DesignData;

    public static int Level => UserData?.Profile?.Level ?? 0;
    public static int UserId => Engine.Get<UserManager>()?.UserID ?? 0;
    public static bool HasUser => UserData is not null;
    public static bool HasInventory => UserData?.Inventory is not null;

    public static CanvasLayers? CanvasLayers => CanvasManager.Instance?.Layers;
    public static RenderManager? RenderManager => Engine.Get<RenderManager>();
    public static int CurrentQualityIndex => Engine.Get<QualitySettingsManager>()?.QualityIndex ?? QualitySettingsManager.MaxQualitySetting;

    /// Language of the player as two letters. FullLanguageCode includes the country.
    public static string LanguageCode => Engine.Get<LocManager>()?.LanguageSettings.UserCurrentLanguage ?? "en";
    public static string FullLanguageCode => Engine.Get<LocManager>()?.LanguageSettings.UserCurrentLanguageFullCode ?? "enUS";
    public static bool IsDefaultLanguage => Engine.Get<LocManager>()?.LanguageSettings.IsDefault ?? true;
}
