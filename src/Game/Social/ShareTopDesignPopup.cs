namespace Hollyrest;

/// Offers to share a garden that was rated with all five stars.
public class ShareTopDesignPopup : Panel
{
    const string Settings = SaveKeys.DeviceFlags.Filename, LastOfferTimeKey = SaveKeys.Sharing.DateTimeLastShareTopDesignPopup;

    readonly ShareDesignLayout card = null!;
    readonly Button shareButton = null!;
    readonly PendingBlocker pendingBlocker = null!;

    EntryResultData? entry;

    /// Whether to offer sharing. After the cooldown, every result restarts it, even one that doesn't qualify.
    public static bool IsShareOfferDue(EntryResultData entry)
    {
        if (DebugMailManager.ForceTopDesignPopup) return true;
        var rules = GameConstants.Configs.Sharing.Share5StarDesign;
        long last = LocalStorage.GetFlag(Settings, LastOfferTimeKey, 0L);
        if (last > 0 && TimeSpan.FromSeconds(Time.Now - last).Days < rules.GetValueOrDefault("cooldownDays")) return false;
        LocalStorage.SaveFlag(Settings, LastOfferTimeKey, Time.Now);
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
        if (entry is not null) Sharing.ShareAndClose(this, shareButton, DesignScreenshotManager.Share<ShareDesignLayout>(DesignScreenshotData.Of(entry)));
    }

    public override void Clear()
    {
        base.Clear();
        card.Clear();
    }
}
