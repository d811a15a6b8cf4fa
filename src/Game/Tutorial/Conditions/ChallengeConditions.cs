using System.Globalization;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Conditions on challenges and on the garden that is being designed.

public sealed class NUFConditional_ChallengeHasClimate : NUFCondition
{
    public override bool TestCondition() => GlobalData.DesignData?.ChallengeData.Climate is { Length: > 0 } climate && climate != "Temperate";
}

public sealed class NUFConditional_ChallengeHasRequirement : NUFCondition
{
    public override bool TestCondition() => GlobalData.DesignData?.ChallengeData.Rules.Count > 0;
}

/// Holds if all optional slots of the garden are empty.
public sealed class NUFConditional_ZeroOptionalSpawners : NUFCondition
{
    public override bool TestCondition() => GlobalData.DesignData is { SceneData.Spawners: var slots, EntryData.Items: var items }
        && !slots.Exists(slot => !SpawnerUtilities.IsRequired(slot) && items.ElementAtOrDefault(slot.SpawnerIndex) != 0);
}

public sealed class NUFConditional_IsFilterActive : NUFCondition
{
    string value = "";

    public override void LoadData(Dictionary<string, object?> jsonData)
    {
        base.LoadData(jsonData);
        value = jsonData.GetString("value");
    }

    public override bool TestCondition()
    {
        if (CanvasManager.Instance?.TopScreen?.Get<DesignScreen>() is not { SelectionPanel: { } panel }) return false;
        var active = panel.SearchBar.ActiveFilters;
        // The filter of the selected slot is set automatically and doesn't count.
        bool isUnfiltered = active is [] or [{ Type: FilterType.Spawner }];
        return value switch
        {
            "None" => isUnfiltered,
            "inactive" => !isUnfiltered && (panel.ItemCount == 0 || panel.SearchBar.FindButton(static button => !button.IsActive) is not null),
            "" => active.Count > 0,
            _ => active.Exists(filter => filter.Name == value),
        };
    }
}

public sealed class NUFConditional_IsChallengeComplete : NUFCondition
{
    int target;

    public override void LoadData(Dictionary<string, object?> jsonData)
    {
        base.LoadData(jsonData);
        target = jsonData.GetInt("target");
    }

    public override bool TestCondition() => target != 0 && NUFManager.Instance?.HasCompletedChallenge(target) == true;
}

/// Holds if the player hasn't entered the challenge, and no submission for it is waiting for a response.
public sealed class NUFConditional_ChallengeNotEntered : NUFCondition
{
    int? challengeID;

    public override void LoadData(Dictionary<string, object?> jsonData)
    {
        base.LoadData(jsonData);
        challengeID = int.TryParse(jsonData.GetString("value"), CultureInfo.InvariantCulture, out int id) && id != -1 ? id : null;
    }

    public override bool TestCondition() => challengeID is { } id && !ChallengeUtils.IsSubmitted(id) && Engine.Get<DesignManager>()?.IsUnconfirmed(id) != true;
}

public sealed class NUFConditional_ChallengeCount : NUFComparatorConditional
{
    public override bool TestCondition() => ValueType == "int" && TestIntValue(ChallengeUtils.EnteredCount);
}

/// Holds once the player has entered all challenges of the tutorial's series, until a popup has told them so.
public sealed class NUFConditional_SeriesComplete : NUFComparatorConditional
{
    public override bool TestCondition()
    {
        if (!Configs.NufSeriesIntroAndCompletePopups || Configs.NufSeriesId == 0 || NUFManager.GetFlag(SaveKeys.NUFFlags.SeriesFinishedPopupViewed, false)) return false;
        if (GlobalData.GameData?.Series.Get(Configs.NufSeriesId) is { } series) return series.Challenges.TrueForAll(ChallengeUtils.IsSubmitted);
        NUFFlow.LogError($"The tutorial's series {Configs.NufSeriesId} doesn't exist.");
        return false;
    }
}
