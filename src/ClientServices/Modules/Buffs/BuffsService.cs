using System.Collections;
using Kinloft.Common.Modules.Buffs;
using Stage;

namespace Kinloft.Client.Services;

/// Tracks the player's buffs, which are effects of commodities that he owns, and ends them when they expire.
public sealed class BuffsService
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(null);
    static readonly ServerClock clock = new();
    static readonly Backoff pause = new(0.25, 10);

    readonly Component runner;
    readonly bool stackTimeBasedBuffsByType;

    BuffsManifest? manifest = DiskBasedCache.Get<BuffsManifest>(CacheKeys.BuffsManifestKey);
    List<UserBuffDto> activeUserBuffs = [];

    /// <param name="stackTimeBasedBuffsByType">Whether temporary buffs of one type extend each other, even if they come from different commodities.</param>
    public BuffsService(Component runner, bool stackTimeBasedBuffsByType)
    {
        (this.runner, this.stackTimeBasedBuffsByType) = (runner, stackTimeBasedBuffsByType);
        if (DiskBasedCache.Get<PersistentBuffsSet>(CacheKeys.ActiveBuffsKey) is { } stored) Load(stored.PersistedBuffs);
        DomainEvents.RegisterDomainEventHandler<UserLoggedOutEvent>(_ => Forget());
        UpdateBuffManifest();
        UpdateActiveUserBuffs();
        runner.Run(ExpireActiveBuffs());
    }

    public bool IsBuffManifestLoaded => manifest is not null;
    public bool AreUserBuffsLoaded { get; set; }

    public IReadOnlyList<UserBuffDto> ActiveUserBuffs => activeUserBuffs;
    public IEnumerable<BuffDto> AllBuffDefinitions => manifest?.Buffs?.Values ?? Enumerable.Empty<BuffDto>();

    /// Definitions of the active buffs that the server has sent. A buff that was activated on the device has no id yet.
    public IEnumerable<BuffDto> ActiveUserBuffDefinitions => activeUserBuffs.Select(buff => GetBuffDetailsByBuffId(buff.Id)).OfType<BuffDto>();

    static NetworkRequestFactory Requests => CommonServiceFactory.GetService<NetworkRequestFactory>();

    public BuffDto? GetBuffDetailsByBuffId(string? buffId) => buffId is null ? null : manifest?.Buffs?.GetValueOrDefault(buffId);
    public BuffDto? GetBuffDetailsByCommodityKey(string commodityKey) => AllBuffDefinitions.FirstOrDefault(buff => buff.CommodityKey == commodityKey);
    public BuffDto? GetBuffDetailsByBuffType(string type) => AllBuffDefinitions.FirstOrDefault(buff => buff.Type == type);

    public void SetBuffManifest(BuffsManifest? buffsManifest) => manifest = buffsManifest;

    /// Adds buffs without raising an event.
    public void SetActiveUserBuffs(IEnumerable<UserBuffDto> buffs) => activeUserBuffs = [.. activeUserBuffs, .. buffs];

    public void UpdateBuffManifest() => runner.Run(UpdateBuffsManifestAsync());

    public void UpdateActiveUserBuffs() => runner.Run(UpdateActiveUserBuffsAsync());

    /// Updates the buffs after a change of the inventory on the device, before the server knows of it.
    public void HandleInventoryItemQuantityChangedByClient(string commodityKey, long quantityDelta)
    {
        if (GetBuffDetailsByCommodityKey(commodityKey) is not { } definition) return;

        logger.Trace("Handling client change to inventory for a Buff");
        var buff = FindActiveUserBuff(commodityKey, definition);
        if (quantityDelta > 0) Activate(definition, buff, quantityDelta);
        else if (buff is not null && CommonServiceFactory.GetService<IInventoryService>() is { IsAvailable: true } inventory
            && inventory.GetBalance(commodityKey) < 1) Replace([.. activeUserBuffs.Where(other => other != buff)]);
    }

    public UserBuffDto? FindActiveUserBuff(string commodityKey, BuffDto buff)
    {
        var own = activeUserBuffs.Find(active => active.CommodityKey == commodityKey);
        bool isStacked = stackTimeBasedBuffsByType && !buff.IsPermanent;
        if (own is not null || !isStacked) return own;
        var akin = activeUserBuffs.Find(active => active.Type == buff.Type);
        if (akin is not null) logger.Trace($"Non permanent buff {commodityKey} will be added to existing buff {akin.Id}");
        return akin;
    }

    void Activate(BuffDto definition, UserBuffDto? buff, long quantity)
    {
        List<UserBuffDto> updated = [.. activeUserBuffs];
        if (buff is null)
        {
            updated.Add(buff = new()
            {
                CommodityKey = definition.CommodityKey,
                Category = definition.Category,
                Type = definition.Type,
                Expiry = definition.IsPermanent ? null : clock.Now,
            });
            logger.Trace($"Activated buff {buff.CommodityKey} due to client inventory change");
        }
        if (definition.Duration is { } duration && !buff.IsPermanent)
        {
            buff.Expiry = After(buff.Expiry > clock.Now ? buff.Expiry.Value : clock.Now, duration, quantity);
            logger.Trace($"Set buff {buff.CommodityKey} expiry to {buff.Expiry.Value.ToLocalTime()} due to client inventory change");
        }
        Replace(updated);
    }

    /// Overflow: an expiry beyond the latest possible date becomes that date.
    static DateTime After(DateTime start, TimeSpan duration, long quantity) =>
        new((long)Int128.Min(DateTime.MaxValue.Ticks, start.Ticks + (Int128)duration.Ticks * quantity), start.Kind);

    /// Replaces the active buffs, leaving out those that have expired.
    void Load(List<UserBuffDto>? stored)
    {
        Replace([.. (stored ?? []).Where(buff => !HasExpired(buff))]);
        AreUserBuffsLoaded = true;
    }

    /// Removes all buffs after a logout, and requests those of the next player.
    void Forget()
    {
        Announce([]);
        (activeUserBuffs, AreUserBuffsLoaded) = ([], false);
        UpdateActiveUserBuffs();
    }

    void Replace(List<UserBuffDto> updated)
    {
        Announce(updated);
        Keep(updated);
    }

    void Keep(List<UserBuffDto> updated)
    {
        activeUserBuffs = updated;
        DiskBasedCache.Set(CacheKeys.ActiveBuffsKey, new PersistentBuffsSet { PersistedBuffs = updated }, serializeInMainThread: true);
    }

    /// Raises an event for buffs that have started or ended. Several buffs of one type count as one.
    void Announce(List<UserBuffDto> updated)
    {
        var activated = updated.FindAll(buff => !activeUserBuffs.Exists(active => active.Type == buff.Type));
        var deactivated = activeUserBuffs.FindAll(buff => !updated.Exists(active => active.Type == buff.Type));
        if (activated.Count + deactivated.Count > 0) DomainEvents.Raise(new ActiveBuffsChangedDomainEvent(activated, deactivated));
    }

    IEnumerator UpdateBuffsManifestAsync()
    {
        for (int tries = 0; ; tries++)
        {
            yield return Wait.Until(static () => UserService.Instance.IsLoggedIn);
            logger.Trace(tries == 0 ? "BuffsService updating manifest..." : "BuffsService retrying update manifest...");
            Response<BuffsManifest>? answer = null;
            NetworkService.QueueNetworkRequest(Requests.GetBuffsManifest(manifest?.Version, response => answer = response));
            yield return Wait.Until(() => answer is not null);
            logger.Trace($"BuffsService received manifest with {answer!.Data?.Buffs?.Count} entries");

            bool isNew = answer is { IsSuccess: true, Data.Buffs.Count: > 0 };
            if (isNew) DiskBasedCache.Set(CacheKeys.BuffsManifestKey, manifest = answer.Data, serializeInMainThread: true);
            if (answer.IsSuccess) yield break;
            yield return Wait.Seconds(pause.After(tries));
        }
    }

    IEnumerator UpdateActiveUserBuffsAsync()
    {
        yield return Wait.Until(() => UserService.Instance.IsLoggedIn && IsBuffManifestLoaded);
        var player = UserService.Instance.User;
        logger.Trace("BuffsService getting active user buffs...");
        NetworkService.QueueNetworkRequest(Requests.GetUserActiveBuffs(response =>
        {
            logger.Trace($"BuffsService got {response.Data?.Count} active user buffs...");
            if (response.IsSuccess && UserService.Instance.User == player) Load(response.Data);
        }));
    }

    IEnumerator ExpireActiveBuffs()
    {
        while (true)
        {
            foreach (var buff in Enumerable.Reverse(activeUserBuffs.FindAll(HasExpired)))
            {
                Keep([.. activeUserBuffs.Where(active => active != buff)]);
                DomainEvents.Raise(new ActiveBuffsChangedDomainEvent([], [buff]));
            }
            yield return Wait.Seconds(1);
        }
    }

    static bool HasExpired(UserBuffDto buff) => !buff.IsPermanent && buff.Expiry <= clock.Now;
}
