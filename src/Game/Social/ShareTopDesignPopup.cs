namespace Hollyrest;

/// A garden with all its stars is worth showing around. Takes the garden.
public class ShareTopDesignPopup : Panel
{
    const string Settings = SaveKeys.DeviceFlags.Filename, LastAsked = SaveKeys.Sharing.DateTimeLastShareTopDesignPopup;

    readonly ShareDesignLayout card = null!;
    readonly Button shareButton = null!;
    readonly PendingBlocker pendingBlocker = null!;

    EntryResultData? entry;

    /// Any result restarts the days of rest, once they are over.
    public static bool IsTimely(EntryResultData entry)
    {
        if (DebugMailManager.ForceTopDesignPopup) return true;
        var rules = GameConstants.Configs.Sharing.Share5StarDesign;
        long last = LocalStorage.GetFlag(Settings, LastAsked, 0L);
        if (last > 0 && TimeSpan.FromSeconds(Time.Now - last).Days < rules.GetValueOrDefault("cooldownDays")) return false;
        LocalStorage.SaveFlag(Settings, LastAsked, Time.Now);
        return rules.GetValueOrDefault("enabled") == 1 && entry.Score >= 5;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref entry)) return;
        card.SetData(DesignScreenshotData.Of(entry));
        Sharing.Await(this, pendingBlocker);
    }

    public void OnSharePressed()
    {
        if (entry is not null) Sharing.ShareFrom(this, shareButton, DesignScreenshotManager.Share<ShareDesignLayout>(DesignScreenshotData.Of(entry)));
    }

    public override void Clear()
    {
        base.Clear();
        card.Clear();
    }
}
