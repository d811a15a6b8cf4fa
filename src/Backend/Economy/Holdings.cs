using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Levels;
using Verrow.Common;
using Verrow.Common.Configuration;

namespace Hollyrest.Backend.Economy;

/// Inventory of a player. Each change writes an entry in the ledger and the new balance, within the caller's transaction.
sealed class Holdings
{
    /// The game counts in 32 bits.
    const long MaxQuantity = int.MaxValue;

    /// Id of the transaction that gives new players their starting balance.
    const string StartingBalanceId = "beginning";

    /// Id of the transaction that gives new players their water. Without the other one, the rest of the starting balance is still due.
    const string FirstWaterId = "first water";

    readonly Database data;
    readonly int player;
    readonly DateTime now;
    readonly Action<IDomainEvent> tell;
    string? record;

    /// Lazy booking: a new player's starting balance and whatever has recharged meanwhile are added when the inventory is read.
    public Holdings(Database data, int player, DateTime now, Action<IDomainEvent> tell)
    {
        (this.data, this.player, this.now, this.tell) = (data, player, now, tell);
        if (Version == 0) BookFirstWater();
        if (IsStartingBalanceDue && !ConfigurationRoutes.IsOn(data, "delay_nuf_currency_grant_to_nuf3")) Begin();
        Recharge();
    }

    void BookFirstWater() => Book(ToStep(Goods.WaterKey, WaterLimit.Value), new(LedgerEntryType.InitialCappedInventoryRefil) { TransactionId = FirstWaterId });

    bool IsStartingBalanceDue => FindSteps(StartingBalanceId).Count == 0 && FindSteps(FirstWaterId).Count > 0;

    void Begin()
    {
        foreach (var item in ConfigurationRoutes.ReadAmounts(data, "initial_user_commidities"))
        {
            var type = item.CommodityKey == Goods.CoinsKey ? VerrowLedgerEntryType.StartingCoins : VerrowLedgerEntryType.StartingDiamonds;
            Book(ToStep(item.CommodityKey!, item.Quantity), new(type) { TransactionId = StartingBalanceId });
        }
    }

    /// Returns what the player got at the start. If the settings leave that to the tutorial, the player gets it here.
    public InventoryTransactionResponse? GetStartingBalance()
    {
        if (IsStartingBalanceDue) Begin();
        return Find(StartingBalanceId);
    }

    /// Limit for water.
    MaxValueConfigData WaterLimit => field ??= ConfigurationRoutes.Read<MaxValueConfigData>(data, "nurture_max_water_balance");

    /// Highest amount that a player can own. Without a limit for water, its value still ends the recharging.
    long GetCap(string commodity, bool byItself = false) =>
        commodity != Goods.WaterKey ? Commodities.Find(commodity)?.Cap ?? MaxQuantity
        : WaterLimit.Enabled || byItself ? WaterLimit.Value
        : MaxQuantity;

    public bool IsFull(string commodity) => Balance(commodity) >= GetCap(commodity);

    Step ToStep(string commodity, long change) => new(commodity, Balance(commodity), change, GetCap(commodity));

    /// Version of the inventory, which rises with every change.
    long Version => data.One($"SELECT Id FROM Ledger WHERE Player = {player} ORDER BY Id DESC LIMIT 1", static row => row.GetInt64(0));

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Balances (
                Player INTEGER NOT NULL REFERENCES Players, Commodity TEXT NOT NULL, Quantity INTEGER NOT NULL CHECK (Quantity >= 0),
                Created TEXT NOT NULL, Modified TEXT NOT NULL, RechargeStart TEXT, PRIMARY KEY (Player, Commodity))
            """);
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Ledger (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Player INTEGER NOT NULL REFERENCES Players, Time TEXT NOT NULL, Commodity TEXT NOT NULL,
                Change INTEGER NOT NULL, Balance INTEGER NOT NULL, Type TEXT, ReferenceType TEXT, Reference TEXT, TransactionId TEXT)
            """);
        data.AddColumn("Ledger", "Record TEXT");
        data.Run($"CREATE INDEX IF NOT EXISTS LedgerByPlayer ON Ledger (Player, Id)");
        data.Run($"CREATE INDEX IF NOT EXISTS LedgerByTransaction ON Ledger (Player, TransactionId) WHERE TransactionId IS NOT NULL");
    }

    /// Raises all versions after the database was restored from an older copy. Games that are still open have seen higher ones and would ignore these.
    public static void RaiseVersions(Database data) => data.Run($"UPDATE Ledger SET Id = Id + {DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}");

    public static Holdings Of(Call call, int? player = null) =>
        new(call.Data, player ?? call.PlayerId, call.Now, message => call.Push(message, player)) { record = call.Record };

    public long Balance(string commodity) =>
        data.One($"SELECT Quantity FROM Balances WHERE Player = {player} AND Commodity = {commodity}", static row => row.GetInt64(0));

    /// Amounts that the player has spent under this type, with their times.
    public List<(DateTime Time, int Quantity)> FindPayments(LedgerEntryType type) => data.All(
        $"SELECT Time, -Change FROM Ledger WHERE Player = {player} AND Type = {type.InternalValue} AND Change < 0",
        static row => (row.GetDateTime(0), row.GetInt32(1)));

    public InventoryResponse ToResponse() => new()
    {
        Version = Version,
        OwnedItems = data.All(
            $"SELECT Commodity, Quantity, Modified, RechargeStart, Created FROM Balances WHERE Player = {player} ORDER BY Commodity",
            static row => KeyValuePair.Create(row.GetString(0), new UserInventoryLineItemDto
            {
                Count = row.GetInt64(1),
                Modified = row.GetDateTime(2),
                RechargeDate = row.TimeOrNull(3),
                Created = row.GetDateTime(4),
            })).ToDictionary(),
    };

    /// Applies all changes, or none if there is an error. A reward is cut to what fits under a cap, whereas a purchase has to fit completely.
    public Response<InventoryTransactionResponse> Change(Reason reason, IEnumerable<LineItemAdjustmentDto> items)
    {
        if (Find(reason.TransactionId) is { } made) return made;

        var steps = items.GroupBy(static item => item.CommodityKey)
            .Select(group => ToStep(group.Key!, group.Sum(static item => item.Quantity))).ToList();
        if (steps.Exists(static step => Commodities.Find(step.Commodity) is null)) return Errors.General.EntityNotFound;
        if (steps.Exists(static step => step.IsOverdrawn)) return Errors.Economy.InsufficientFunds;
        if (steps.Exists(static step => step.Change < 0) && steps.Exists(static step => step.IsPartial)) return Errors.Economy.CannotCreditQuantity;

        foreach (var step in steps) Book(step, reason);
        if (steps.Exists(static step => step.Commodity == Goods.ExperienceKey))
            tell(new XpChangedEvent { UserId = player, CurrentXP = Balance(Goods.ExperienceKey) });
        return Answer(steps);
    }

    /// Response to a transaction that was already carried out; null if it wasn't.
    public InventoryTransactionResponse? Find(string? transaction) =>
        transaction is not null && FindSteps(transaction) is { Count: > 0 } steps ? Answer(steps) : null;

    List<Step> FindSteps(string transaction) => data.All(
        $"SELECT Commodity, Balance - Change, Change FROM Ledger WHERE Player = {player} AND TransactionId = {transaction} ORDER BY Id",
        static row => new Step(row.GetString(0), row.GetInt64(1), row.GetInt64(2), MaxQuantity));

    InventoryTransactionResponse Answer(List<Step> steps) => new()
    {
        Inventory = ToResponse(),
        Adjustments = new()
        {
            Adjustments = steps.ConvertAll(static step => Goods.Some(step.Commodity, step.Change)),
            PartialAdjustments = [.. steps.Where(static step => step.IsPartial)
                .Select(static step => new PartialAdjustmentDto
                {
                    CommodityKey = step.Commodity,
                    OriginalQuantity = step.Asked,
                    ActualQuantity = step.Change,
                })],
        },
        ExtraData = steps.Exists(static step => step.Commodity == Goods.ExperienceKey) ? Progress.Of(data, player, this).ToExtraData() : null,
    };

    /// Adds what has recharged in complete periods. The time since the last one counts towards the next.
    void Recharge()
    {
        var recharging = data.All(
            $"SELECT Commodity, Quantity, RechargeStart FROM Balances WHERE Player = {player} AND (RechargeStart IS NOT NULL OR Commodity = {Goods.WaterKey})",
            static row => (row.GetString(0), row.GetInt64(1), row.TimeOrNull(2)));
        foreach (var (key, quantity, begun) in recharging)
        {
            if (Commodities.Find(key) is not { RechargeTime: { } period, RechargeAmount: { } amount }) continue;
            long most = GetCap(key, byItself: true), periods = begun is { } start ? now.GetInterval(start, period) : 0;
            if (periods > 0) Book(new(key, quantity, periods * amount, most), new(LedgerEntryType.BuffRechargeableRefill), begun + periods * period);
            // Recharging starts now if its start lies in the future, after the clock was ahead, or if the limit for water was raised.
            else if (begun > now || begun is null && quantity < most)
                data.Run($"UPDATE Balances SET RechargeStart = {now} WHERE Player = {player} AND Commodity = {key}");
        }
    }

    DateTime? RechargeStart(string commodity) =>
        data.One($"SELECT RechargeStart FROM Balances WHERE Player = {player} AND Commodity = {commodity}", static row => row.TimeOrNull(0));

    void Book(Step step, Reason reason, DateTime? rechargeStart = null)
    {
        // Recharging starts when something is taken from a full stock.
        bool recharges = Commodities.Find(step.Commodity)?.RechargeAmount > 0 && step.After < GetCap(step.Commodity, byItself: true);
        rechargeStart = recharges ? rechargeStart ?? RechargeStart(step.Commodity) ?? now : null;
        data.Run(
            $"""
            INSERT INTO Balances (Player, Commodity, Quantity, Created, Modified, RechargeStart)
            VALUES ({player}, {step.Commodity}, {step.After}, {now}, {now}, {rechargeStart})
            ON CONFLICT DO UPDATE SET Quantity = excluded.Quantity, Modified = excluded.Modified, RechargeStart = excluded.RechargeStart
            """);
        var type = step.Change < 0 ? reason.Payment ?? reason.Type : reason.Type;
        data.Run(
            $"""
            INSERT INTO Ledger (Player, Time, Commodity, Change, Balance, Type, ReferenceType, Reference, TransactionId, Record)
            VALUES (
                {player}, {now}, {step.Commodity}, {step.Change}, {step.After}, {type.InternalValue},
                {reason.ReferenceType?.InternalValue}, {reason.Reference}, {reason.TransactionId}, {record})
            """);
    }

    /// Change of a single balance, limited by its cap.
    sealed record Step(string Commodity, long Before, long Asked, long Most)
    {
        public bool IsOverdrawn => Asked < -Before;
        public bool IsPartial => Change != Asked;
        public long Change => Math.Min(Asked, Math.Max(0, Most - Before));
        public long After => Before + Change;
    }
}
