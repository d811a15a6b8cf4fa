namespace Hollyrest;

/// Chooses the state of the token at each slot of a garden, and shows the counter of earned tokens. Takes the design.
public class DesignViewCoopAnimator : Layout
{
    /// Seconds after the slot icons have appeared until the counter, the tokens, and the tokens earned on an earlier visit follow.
    const double Counter = 0.5, Tokens = 0.8, Earned = 1.5;

    readonly SideCoopCounter sideCoopCounter = null!;

    DesignData? design;
    Sequence? entryAnimSequence;
    bool isSubmitted;
    int tokenCount;

    DesignView View => field ??= Object.Above<DesignView>()!;

    IEnumerable<SpawnerIcon> Icons => View.Icons.Take(design?.SceneData.Spawners.Count ?? 0);

    /// Off while the level-up that unlocks the event is still to be shown: the player learns of the event then.
    bool IsEnabled =>
        design is not null && Engine.Get<CoopManager>() is { IsEventLive: true }
            && !(GlobalData.Level == CoopManager.MinLevel && Engine.Get<UserLevelManager>()?.CanLevelUp == true);

    public bool IsCounterVisible => sideCoopCounter.Object.ActiveSelf;

    /// Area at the edge of the garden that the counter slides into.
    public Rectangle Corner => sideCoopCounter.Object.Parent!.Rectangle!;

    public override void OnCreate()
    {
        this.Listen(DesignEvent.OnPlayEntryAnimationCompleted, PlayEntry, whileEnabled: true);
        this.Listen(DesignEvent.OnViewPressed, () =>
        {
            // Switching the view cancels the icons' entry animation, and its completion event never comes.
            if (entryAnimSequence is null) PlayEntry();
            SetDirty();
        }, whileEnabled: true);
        this.Listen(DesignEvent.OnDesignSubmitted, () =>
        {
            isSubmitted = true;
            TweenUtils.SafeKill(entryAnimSequence);
            foreach (var icon in Icons) icon.Token.AnimateToState(CoopSpawnerIconAnimation.State.Hidden);
        }, whileEnabled: true);
        this.Listen(StoreEvent.OnGameItemPurchased, SetDirty, whileEnabled: true);
        this.Listen(GameEvent.OnCoopEventEnded, SetDirty, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref design);
    }

    /// Resets tokens and counter for a new visit to the garden.
    public void Initialize()
    {
        TweenUtils.SafeKill(entryAnimSequence);
        (entryAnimSequence, isSubmitted, tokenCount) = (null, false, -1);
        sideCoopCounter.Clear();
        sideCoopCounter.SetActive(IsEnabled);
        sideCoopCounter.Animation.SetHidden(true);
        foreach (var icon in Icons)
            if (IsEnabled) icon.Token.Initialize(View.Rectangle.Width, sideCoopCounter.Animation, icon.PriceTag!.TokenPlace);
            else icon.Token.Clear();
    }

    void PlayEntry()
    {
        if (!IsEnabled) return;
        Count();
        entryAnimSequence = new Sequence().With(this).Insert(Counter, sideCoopCounter.Animation.Refresh);
        foreach (var icon in Icons) entryAnimSequence.Insert(IsEarned(icon) ? Earned : Tokens, () => RefreshIcon(icon));
    }

    public override void Refresh()
    {
        base.Refresh();
        sideCoopCounter.SetActive(IsEnabled);
        if (isSubmitted) return;
        if (!IsEnabled) ClearAnims();
        else if (entryAnimSequence is { IsPlaying: false })
        {
            Count();
            foreach (var icon in Icons) RefreshIcon(icon);
        }
    }

    void Count()
    {
        int count = Icons.Count(static icon => IsEarned(icon) && CoopUtils.HasCoopReward(icon.GetSpawner()));
        if (count != tokenCount) sideCoopCounter.SetData(tokenCount = count);
    }

    void RefreshIcon(SpawnerIcon icon) => icon.Token.AnimateToState(GetState(icon));

    static bool IsEarned(SpawnerIcon icon) => icon is { IsPreview: false } && icon.GetSpawner()?.Instance is not null;

    CoopSpawnerIconAnimation.State GetState(SpawnerIcon icon) =>
        !CoopUtils.HasCoopReward(icon.GetSpawner()) ? CoopSpawnerIconAnimation.State.Hidden
        : IsEarned(icon) ? CoopSpawnerIconAnimation.State.Credited
        : icon.GetSpawner()?.Instance is not null && View.ViewState == IconViewState.ShowUnfilled ? CoopSpawnerIconAnimation.State.Floating
        : View.ViewState == IconViewState.ShowNone ? CoopSpawnerIconAnimation.State.Hidden
        : CoopSpawnerIconAnimation.State.Shown;

    void ClearAnims()
    {
        foreach (var icon in View.Icons) icon.Token.Clear();
    }

    public override void Clear()
    {
        base.Clear();
        ClearAnims();
        TweenUtils.SafeKill(entryAnimSequence);
        (design, entryAnimSequence) = (null, null);
    }
}
