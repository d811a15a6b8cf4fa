namespace Hollyrest;

/// Plays the light effects of the store's currency packs one after the other, with coins and diamonds in step, and then lets all of them sparkle at once.
public class StoreSynchronizedShineAnimationController : Component
{
    static readonly string[] storefrontNames = ["CoinsContext", "DiamondsContext"];

    Sequence? mainSequence;

    /// Ids of the visible packs in each storefront, in display order.
    List<List<string>> packs = [];

    public override void OnEnable() => StartSequence();
    public override void OnDisable() => TweenUtils.SafeKill(mainSequence);

    public void SetAnimationList(CompositeStoreData store)
    {
        packs = [.. storefrontNames.Select(PacksOf)];
        StartSequence();

        List<string> PacksOf(string shelf) =>
            store.StoreFrontDataList.Find(front => front.ContextName == shelf)?.Items.FindAll(StoreUtils.IsVisible).ConvertAll(static item => item.Id) ?? [];
    }

    void StartSequence()
    {
        TweenUtils.SafeKill(mainSequence);
        mainSequence = FullSequence().Then(StartSequence);
    }

    Sequence FullSequence() => new Sequence()
        .AppendWait(0.5)
        .Append(static () => EventManager.Invoke(UIEvent.StoreButtonCurrencyTagLightSheenAnimation))
        .Insert(1.5, Wave(2, static pack => pack.LightSheen()))
        .Insert(1.75, Wave(4, static pack => pack.Particles()))
        .AppendWait(3)
        .Append(Wave(0, static pack => pack.Particles()))
        .AppendWait(1.5);

    /// Plays an effect on one pack after the other. Packs that are scrolled out of view keep their time slot.
    Sequence Wave(double seconds, Action<StoreSynchronizedShineAnimation> shine)
    {
        var wave = new Sequence();
        foreach (var shelf in packs)
            for (int i = 0; i < shelf.Count; i++)
            {
                string id = shelf[i];
                wave.Insert(i * seconds / shelf.Count, () => { if (Find(id) is { } pack) shine(pack); });
            }
        return wave;
    }

    StoreSynchronizedShineAnimation? Find(string id) => Object.AllBelow<StoreSynchronizedShineAnimation>().FirstOrDefault(pack => pack.Pack?.Id == id);
}
