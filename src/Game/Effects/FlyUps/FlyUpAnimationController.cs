using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Keeps track of flying rewards, and provides their images, motions, particle trails and targets.
public class FlyUpAnimationController : Component
{
    readonly List<FlyUpReward> flyUpPrefabReferences = [];
    readonly List<FlyUpAnimationMotion> motions = [];
    readonly List<RemoteParticleEmitter> remoteParticleEmitterList = [];
    readonly List<FlyUpAnimation> flyUpAnimationList = [];
    readonly Dictionary<Panel, IReadOnlyCollection<LineItem>> waiting = [];

    readonly FlyUpAnimationSource flyUpAnimationDefaultSource = null!;
    readonly FlyUpAnimationGiftBoxSource giftBoxSource = null!;
    readonly FlyUpAnimationTarget flyUpAnimationDefaultTarget = null!;
    readonly SceneObject flyUpInstanceContainer = null!;

    Pool pool = null!;

    public static FlyUpAnimationController? Controller => EffectsLayerController.Controller?.FlyUpAnimationController;

    public FlyUpAnimationSource DefaultSource => flyUpAnimationDefaultSource;

    public override void OnCreate()
    {
        pool = new(Object);
        this.Listen(UIEvent.AnimationTestEvent, () => PlayAdRewardAnimation([new(Table.Currency, Currency.CoopToken1, 10)]));
    }

    /// Loads the images of the gift box ahead of time, while the video ad is still playing.
    public void PrepareAdRewardAnimation() => giftBoxSource.LoadImages();

    /// Flies the rewards for a video ad out of a gift box.
    public void PlayAdRewardAnimation(IReadOnlyList<LineItem> rewards) => giftBoxSource.PlayRewards(rewards, giftBoxSource.Object.Position);

    /// Sets the rewards that a popup holds until the player collects them. Counters leave them out until the popup sets an empty list or is destroyed.
    public void SetUncollectedRewards(Panel popup, IReadOnlyCollection<LineItem> rewards)
    {
        if (rewards.Count == 0) waiting.Remove(popup);
        else waiting[popup] = rewards;
    }

    /// Amount of a currency that is held by popups or still flying. Counters subtract it from the player's balance.
    public long GetCurrencyAnimatingAmount(LineItem lineItem)
    {
        long amount = waiting.Where(static one => one.Key.Exists()).SelectMany(static one => one.Value).Where(lineItem.IsSame).Sum(static one => one.c);
        foreach (var one in flyUpAnimationList)
            if (one.IsAnimating && one.LineItem.IsSame(lineItem)) amount += one.LineItem.c;
        return amount;
    }

    /// Template of a currency's flying image; null for other rewards. Currencies without a template of their own share one that loads their image.
    public FlyUpReward? GetFlyUpPrefab(LineItem lineItem) => !lineItem.IsCurrency() ? null
        : flyUpPrefabReferences.Find(one => one.CurrencyType == lineItem.id) ?? flyUpPrefabReferences.Find(static one => one.CurrencyType == 0);

    public FlyUpAnimationMotion GetMotion(string id) => motions.Find(one => one.Id == id) ?? throw new ArgumentException($"There is no motion \"{id}\".");

    public RemoteParticleEmitter? GetParticleEmitter(string name) => remoteParticleEmitterList.Find(one => one.Name == name);

    /// First visible target that accepts the reward. Preferred targets come first, and the default target last.
    public FlyUpAnimationTarget FindFlyUpAnimationTarget(FlyUpAnimation flyUp) =>
        Object.Above<CanvasLayers>()?.Object.AllBelow<FlyUpAnimationTarget>()
            .OrderByDescending(static target => target.IsPreferred)
            .FirstOrDefault(target => target.IsAvailable(flyUp)) ?? flyUpAnimationDefaultTarget;

    public void FlyUpAnimationStarted(FlyUpAnimation flyUp) => flyUpAnimationList.Add(flyUp);

    internal SceneObject Spawn(FlyUpReward prefab, LineItem lineItem)
    {
        var picture = pool.Spawn(prefab.Object, flyUpInstanceContainer);
        picture.Get<FlyUpReward>()!.SetData(lineItem);
        return picture;
    }

    internal void Remove(SceneObject picture) => pool.Remove(picture);

    public override void OnUpdate()
    {
        if (flyUpAnimationList.Count == 0) return;
        for (int i = flyUpAnimationList.Count - 1; i >= 0; i--)
        {
            if (flyUpAnimationList[i].IsAnimating) continue;
            flyUpAnimationList[i].Clear();
            flyUpAnimationList.RemoveAt(i);
        }
        // Rewards may have landed in the currency button of a previous screen. The visible one has to show them, too.
        if (flyUpAnimationList.Count == 0) EventManager.Invoke(GameEvent.SyncWithInventory);
    }
}
