using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Knows what is flying, and has what that takes: a picture of each currency, the ways, the sparkles, and who is there to catch it.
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

    /// While the video still runs.
    public void PrepareAdRewardAnimation() => giftBoxSource.LoadImages();

    /// What a video has brought comes in a box.
    public void PlayAdRewardAnimation(IReadOnlyList<LineItem> rewards) => giftBoxSource.PlayRewards(rewards, giftBoxSource.Object.Position);

    /// What a popup has for the player, until he takes it or the popup is gone. It says so again with nothing when that is over.
    public void SetWaiting(Panel popup, IReadOnlyCollection<LineItem> rewards)
    {
        if (rewards.Count == 0) waiting.Remove(popup);
        else waiting[popup] = rewards;
    }

    /// How much of a currency waits or is still on its way. Whoever counts it shows that much less.
    public long GetCurrencyAnimatingAmount(LineItem lineItem)
    {
        long amount = waiting.Where(static one => one.Key.Exists()).SelectMany(static one => one.Value).Where(lineItem.IsSame).Sum(static one => one.c);
        foreach (var one in flyUpAnimationList)
            if (one.IsAnimating && one.LineItem.IsSame(lineItem)) amount += one.LineItem.c;
        return amount;
    }

    /// Null for what isn't a currency. Those without a picture of their own share one, which loads theirs.
    public FlyUpReward? GetFlyUpPrefab(LineItem lineItem) => !lineItem.IsCurrency() ? null
        : flyUpPrefabReferences.Find(one => one.CurrencyType == lineItem.id) ?? flyUpPrefabReferences.Find(static one => one.CurrencyType == 0);

    public FlyUpAnimationMotion GetMotion(string id) => motions.Find(one => one.Id == id) ?? throw new ArgumentException($"There is no motion \"{id}\".");

    public RemoteParticleEmitter? GetParticleEmitter(string name) => remoteParticleEmitterList.Find(one => one.Name == name);

    /// The first in sight that takes it.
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
        // What landed in the purse of a screen that has been left counts in the one in sight, too.
        if (flyUpAnimationList.Count == 0) EventManager.Invoke(GameEvent.SyncWithInventory);
    }
}
