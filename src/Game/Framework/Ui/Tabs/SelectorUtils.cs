namespace Hollyrest;

public static class SelectorUtils
{
    /// Returns the player's level; null before the profile has loaded.
    public static Func<int?> PlayerLevel { get; set; } = static () => GlobalData.UserData?.Profile?.Level;

    public static bool IsLevelLocked(SelectorTabData entry) => PlayerLevel() < entry.UnlockLevel;

    public static SelectorTab? GetSelectorTab(Selector selector, string key)
    {
        int index = selector.FindIndex(key);
        if (index >= 0 && index < selector.Count) return selector.Tabs[index];
        Log.LogError("Could not find " + key + " button", Log.Channel.Release);
        return null;
    }

    /// Gives the tab a badge of this kind, unless it has one.
    public static void AddBadge<T>(Selector selector, string tabName, bool setDistanceToLabel = false, float distanceToLabel = 0) where T : Layout, new()
    {
        if (GetSelectorTab(selector, tabName) is not { } tab) return;
        var badge = tab.Object.Get<T>();
        if (badge is null)
        {
            badge = tab.Object.Add<T>();
            if (setDistanceToLabel) Selector.SetBadgeNextToLabel(tab, distanceToLabel);
        }
        badge.SetDirty();
    }
}
