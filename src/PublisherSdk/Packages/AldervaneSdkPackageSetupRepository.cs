namespace Aldervane;

/// All registered packages in their start order. A package that fails doesn't keep the others from starting.
public static class AldervaneSdkPackageSetupRepository
{
    static readonly List<IAldervaneSdkPackageSetup> setups = [];

    /// Adds a package unless it is registered already. Of equal priorities, the package registered last starts first.
    public static void RegisterPackage(IAldervaneSdkPackageSetup setup)
    {
        var package = setup.GetPackage();
        if (setups.Exists(other => other.GetPackage() == package && other.GetPackage().Priority == package.Priority)) return;
        int place = setups.FindIndex(other => other.GetPackage().Priority >= package.Priority);
        setups.Insert(place < 0 ? setups.Count : place, setup);
    }

    public static void BeforeInit() => Run("Error while doing the before init", static setup => setup.BeforeInit());
    public static void Init() => Run("Error while doing the init", static setup => setup.Init());
    public static void AfterInit() => Run("Error while doing the after init", static setup => setup.AfterInit());

    /// The versions by name, as JSON.
    public static string GetPackages() =>
        $"{{{string.Join(',', setups.Select(static setup => setup.GetPackage()).Select(static package => $"\"{package.ShortName}\":\"{package.Version}\""))}}}";

    internal static void Clear() => setups.Clear();

    static void Run(string failure, Action<IAldervaneSdkPackageSetup> step)
    {
        foreach (var setup in setups)
            try { step(setup); }
            catch (Exception exception) { XKWLogger.LogException(exception, message: $"{failure} of {setup.GetPackage()} with error: {exception.Message}"); }
    }
}
