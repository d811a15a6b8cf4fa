using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Conditions on what the player has, has done and has seen.

/// Compares a flag that the tutorial has saved.
public class NUFConditional_PersistentKey : NUFComparatorConditional
{
    public override bool TestCondition() => ValueType switch
    {
        "int" => TestIntValue(unchecked((int)NUFManager.GetFlag(Key, 0L))),
        "float" => TestFloatValue(NUFManager.GetFlag(Key, 0f)),
        "bool" => TestBoolValue(NUFManager.GetFlag(Key, false)),
        "string" => TestStringValue(NUFManager.GetFlag<string?>(Key, null)),
        _ => false,
    };
}

public sealed class NUFConditional_ProfileValue : NUFConditional_PersistentKey;

public sealed class NUFConditional_PlayerLevel : NUFComparatorConditional
{
    public override bool TestCondition()
    {
        OverrideFromConfig();
        return TestIntValue(GlobalData.Level);
    }
}

public sealed class NUFConditional_HasItem : NUFCondition
{
    LineItem lineItem;

    public override void LoadData(Dictionary<string, object?> jsonData)
    {
        base.LoadData(jsonData);
        lineItem = new(jsonData.GetInt("table"), jsonData.GetInt("id"), jsonData.GetInt("count"));
    }

    public override bool TestCondition() => lineItem is { t: > 0, id: > 0, c: > 0 } && GlobalData.UserData?.Inventory?.Has(lineItem) == true;
}

public sealed class NUFConditional_DoesShopBundleExist : NUFCondition
{
    string bundleID = "";

    public override void LoadData(Dictionary<string, object?> jsonData)
    {
        base.LoadData(jsonData);
        bundleID = jsonData.GetString("bundleID");
    }

    public override bool TestCondition() => bundleID.Length > 0 && Engine.Get<StoreManager>()?.ExistsInStore("MainShop", bundleID) == true;
}

public sealed class NUFConditional_UseGiftingTree : NUFComparatorConditional
{
    public override bool TestCondition() => TestBoolValue(Configs.LoginRewards.UseGiftingTree);
}

public sealed class NUFConditional_AnyPopupsOpen : NUFComparatorConditional
{
    public override bool TestCondition() => TestBoolValue(CanvasManager.Instance?.TopPopup is not null);
}

/// Holds if players get their first coins during the tutorial instead of at the start.
public sealed class NUFConditional_FirstCoinsAreHandedOver : NUFCondition
{
    public override bool TestCondition() => Configs.DelayNufCurrencyGrantToNuf3;
}

/// Holds unless the player was asked for a rating within the last day: one question a day is enough.
public sealed class NUFConditional_WasntAskedToRate : NUFCondition
{
    public override bool TestCondition() => !RateAppManager.HasAskedToday;
}

/// Holds if the device can show notifications.
public sealed class NUFConditional_HasNotices : NUFCondition
{
    public override bool TestCondition() => Engine.Get<PushNotificationManager>() is { IsSupported: true };
}

public sealed class NUFConditional_IsResultToCome : NUFCondition
{
    public override bool TestCondition() => PushNotificationManager.HasPendingResult;
}

// ---- the nursery ----

public sealed class NUFConditional_HasSproutProgress : NUFCondition
{
    bool expectedResult;

    public override void LoadData(Dictionary<string, object?> jsonData)
    {
        base.LoadData(jsonData);
        expectedResult = jsonData.GetBool("expectedResult", true);
    }

    public override bool TestCondition() => Engine.Get<NurtureManager>() is { InProgressCount: > 0 } == expectedResult;
}

public sealed class NUFConditional_CanGrowOrStartNurture : NUFCondition
{
    public override bool TestCondition() => NurtureUtils.CanGrowOrStartNurture();
}

public sealed class NUFConditional_SeedPackBoxCount : NUFComparatorConditional
{
    public override bool TestCondition() => TestIntValue(unchecked((int)NurtureUtils.GetSeedPackBoxesInInventoryCount()));
}

public sealed class NUFConditional_SeedPackCount : NUFComparatorConditional
{
    public override bool TestCondition() => TestIntValue(unchecked((int)NurtureUtils.GetNurturesInInventoryCount()));
}

public sealed class NUFConditional_NurtureCompletedCount : NUFComparatorConditional
{
    public override bool TestCondition() => TestIntValue(Engine.Get<NurtureManager>()?.CompletedCount ?? 0);
}

public sealed class NUFConditional_NurtureCollectionEnabled : NUFComparatorConditional
{
    public override bool TestCondition() => TestBoolValue(Configs.Nurture.CollectionEnabled);
}

public sealed class NUFConditional_NurtureFeatureVersion : NUFComparatorConditional
{
    public override bool TestCondition() => TestIntValue(Configs.Nurture.FeatureVersion);
}

public sealed class NUFConditional_AchievementClaimableCount : NUFComparatorConditional
{
    public override bool TestCondition() => ValueType == "int" && TestIntValue(Engine.Get<AchievementsManager>()?.ClaimableCount ?? 0);
}

/// Holds once per event, for a player who has many event tokens but no team.
public sealed class NUFConditional_CanShowCoopReminder : NUFCondition
{
    const string ReminderFlagsFile = "CoopReminderSettings";

    public override bool TestCondition()
    {
        if (!CanvasManager.IsOnFeed
            || Engine.Get<CoopManager>() is not { IsVisible: true, Data: { HasAnyTeams: false } coop }
            || CoopManager.CurrentCoopTokens < Configs.Coop.CoopTokenThresholdForReminder
            || LocalStorage.GetFlag(ReminderFlagsFile, $"{coop.Id}", false)) return false;
        LocalStorage.SaveFlag(ReminderFlagsFile, $"{coop.Id}", true);
        return true;
    }
}

// ---- friends ----

/// Holds when the player has a gift to give for the first time.
public sealed class NUFConditional_CanShowGiftFirstTime : NUFCondition
{
    public override bool TestCondition() => CanvasManager.IsOnFeed && GiftingManager.CurrentGifts > 0
        && Engine.Get<GiftingManager>() is { IsVisible: true, IsNUFFriendsComplete: false, IsNUFSpinComplete: false, HasPendingSpins: false };
}
