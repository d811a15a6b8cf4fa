namespace Hollyrest;

// ---- flows ----

/// Starts another flow, which ends the current one.
public sealed class NUFLoadNUFFlow : NUFContent
{
    public override void ActivateContent()
    {
        base.ActivateContent();
        string target = ContentData.GetString("target");
        if (NUFManager.Instance is not { } manager
            || ContentData.GetParsed("testConditionals", false) && manager.FindFlow(target)?.AllConditionsMet() != true) return;
        manager.StartFlow(target, force: true);
    }
}

public sealed class NUFEndFlow() : NUFAction(static _ =>
{
    if (NUFManager.Instance is not { ActiveFlowName: { } name } manager) return;
    Log.LogChannel($"NUFEndFlow ended flow {name}", Log.Channel.NUF);
    manager.EndActiveFlow();
});

// ---- navigation ----

public sealed class NUFLoadChallenge() : NUFAction(static data =>
{
    if (GlobalData.GameData?.Challenges.GetLocalized(data.GetInt("challengeID", -1)) is { } challenge)
        _ = Engine.Get<DesignManager>()?.TryEnterChallenge(challenge);
});

public sealed class NUFReturnToFeed() : NUFAction(static _ =>
{
    CanvasManager.Instance?.ClearScreenStack();
    CanvasManager.Instance?.Transition(Screens.LandingScreen);
});

// ---- data for later steps ----

public sealed class NUFFetchStore() : NUFAction(static _ => Engine.Get<StoreManager>()?.UpdateStoreListingsAsync());
public sealed class NUFUpdateNurture() : NUFAction(static _ => Engine.Get<NurtureManager>()?.Load());

public sealed class NUFSavePersistentFlag() : NUFAction(static data =>
{
    if (data.GetString("target") is { Length: > 0 } flag) NUFManager.SaveFlag(flag, data.GetBool("value"));
});

// ---- analytics ----

public sealed class NUFSetAnalyticsData() : NUFAction(NUFManager.SetAnalyticsData);

public sealed class NUFFireAnalyticsEvent() : NUFAction(static data =>
{
    NUFManager.SetAnalyticsData(data);
    NUFManager.FireNUFAnayticsEvent();
});

public sealed class NUFIterateAnalyticsStepSuffix() : NUFAction(static _ => NUFManager.IterateAnalyticsStepSuffix());

// ---- obsolete actions, which older flow files still name ----

public sealed class NUFForceLevelUp : NUFAction;
public sealed class NUFLoadAssetsInBackground : NUFAction;
public sealed class NUFPrefixChallengeFeed : NUFAction;
