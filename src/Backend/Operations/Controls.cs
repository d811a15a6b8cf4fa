using System.Runtime.CompilerServices;
using System.Text.Json;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Players;
using Hollyrest.Backend.Publisher;
using Hollyrest.Backend.Realtime;
using Hollyrest.Backend.Support;
using Verrow.Common.Inventory;
using Verrow.Common.PushNotifications;

namespace Hollyrest.Backend.Operations;

/// What developers and tests can do to a running server.
public sealed class Controls
{
    readonly Database data;
    readonly Clock clock;
    readonly Pushes pushes;

    internal Controls(Database data, Clock clock, Pushes pushes) => (this.data, this.clock, this.pushes) = (data, clock, pushes);

    /// While there is one, the server is closed and says this to everybody.
    public string? MaintenanceMessage { get; set; }

    /// Without an end, forever.
    public void Ban(int player, DateTime? until = null)
    {
        ChangeOf(player, $"INSERT INTO Bans (Player, Until) SELECT Id, {until} FROM Players WHERE Id = {player}");
        pushes.Disconnect(player);
    }

    /// Every device that the player has played on.
    public void BanDevices(int player, DateTime? until = null)
    {
        ChangeOf(player, $"INSERT INTO Bans (DeviceHash, DeviceOf, Until) SELECT SecretHash, Player, {until} FROM Devices WHERE Player = {player}");
        pushes.Disconnect(player);
    }

    /// Also those of devices whose player has been deleted since.
    public void LiftBans(int player) => ChangeOf(player,
        $"DELETE FROM Bans WHERE {player} IN (Player, DeviceOf) OR DeviceHash IN (SELECT SecretHash FROM Devices WHERE Player = {player})");

    /// The player's tokens are good no longer.
    public void EndSessions(int player)
    {
        ChangeOf(player, $"DELETE FROM Sessions WHERE Player = {player}");
        pushes.Disconnect(player);
    }

    /// The account and all that belongs to it, for good.
    public void Delete(int player)
    {
        using (var transaction = data.Begin())
        {
            var owned = data.All(
                $"""
                SELECT tables.name, keys."from" FROM sqlite_master AS tables, pragma_foreign_key_list(tables.name) AS keys
                WHERE keys."table" = 'Players'
                """,
                static row => (Table: row.GetString(0), Column: row.GetString(1)));
            foreach (var (table, column) in owned) data.Run(FormattableStringFactory.Create($"DELETE FROM {table} WHERE {column} = {{0}}", player));
            data.Run($"DELETE FROM Events WHERE Player = {player}");
            data.Run($"DELETE FROM Errors WHERE Player = {player}");
            if (data.Run($"DELETE FROM Players WHERE Id = {player}") == 0) throw Unknown(player);
            transaction.Commit();
        }
        pushes.Disconnect(player);
    }

    /// A secret with which the player gets back into the account.
    public string OfferRecovery(int player)
    {
        using var transaction = data.Begin();
        Know(player);
        string secret = Recoveries.Offer(data, player, clock.Now);
        transaction.Commit();
        return secret;
    }

    /// A commodity by its key, such as "1_2" for coins. A negative quantity takes it away. The player sees it at once.
    public void Give(int player, string commodity, long quantity)
    {
        var news = new List<IDomainEvent>();
        using (var transaction = data.Begin())
        {
            Know(player);
            if (Commodities.Find(commodity) is null) throw new ArgumentException($"There is no commodity {commodity}");
            var given = new Holdings(data, player, clock.Now, news.Add).Change(new(LedgerEntryType.CustomerServiceAdmin), [Goods.Some(commodity, quantity)]);
            if (given.Error is { } error) throw new ArgumentException(error.Message);
            transaction.Commit();
        }
        news.ForEach(message => pushes.Send(player, message));
        pushes.Send(player, new InventoryAdjustedEvent());
    }

    /// Null takes it away.
    public void SetSetting(string name, string? value)
    {
        if (value is null) Change($"DELETE FROM Settings WHERE Name = {name}");
        else Change($"INSERT INTO Settings (Name, Value) VALUES ({name}, {value}) ON CONFLICT DO UPDATE SET Value = excluded.Value");
    }

    public void SwitchFeature(string name, bool isOn) =>
        Change($"INSERT INTO Features (Name, IsOn) VALUES ({name}, {isOn}) ON CONFLICT DO UPDATE SET IsOn = excluded.IsOn");

    /// A game takes it from the start on at which its last document is no longer fresh. What isn't named stays as it was set before.
    public void Publish(string document)
    {
        if (document.Length > 0) JsonDocument.Parse(document).Dispose();
        Change($"INSERT INTO PublisherDocuments (Name, Text) VALUES ('settings', {document}) ON CONFLICT DO UPDATE SET Text = excluded.Text");
    }

    /// A setting of the publisher for one player, or for all without one; tags make it hold for one place or kind of ad. Null takes it back.
    /// A game asks at its start, once its last answer is an hour old.
    public void Tune(int? player, string type, string key, string? value, params string[] tags)
    {
        using var transaction = data.Begin();
        if (player is { } one) Know(one);
        PlayerSettings.Set(data, player ?? PlayerSettings.Everybody, type, key, value, tags);
        transaction.Commit();
    }

    /// What the game has told the publisher, and what players got and paid, the oldest first. Without a word, all that is kept.
    public List<ToldEvent> ListEvents(string word = "")
    {
        using var turn = data.Begin();
        return [.. EventLog.List(data, word).Concat(TransactionLog.List(data, word)).OrderBy(static one => one.Time)];
    }

    /// What advertisers would have heard of those who have installed the game.
    public List<ToldEvent> ListInstalls()
    {
        using var turn = data.Begin();
        return InstallLog.List(data);
    }

    /// A message to the player's device. Who follows it gets to where the link leads. False when there is no game open to receive it.
    public bool Push(int player, string text, string? link = null, string? origin = null)
    {
        if (!pushes.Listening.Contains(player)) return false;
        var content = new
        {
            notification_type = "remote", message_id = $"{Guid.NewGuid():N}", campaign_id = origin ?? "news", origin,
            Message = JsonSerializer.Serialize(new { DeepLink = link ?? "" }),
        };
        pushes.Send(player, new PushMessageEvent { Title = "Hollyrest", Text = text, Content = JsonSerializer.Serialize(content) });
        return true;
    }

    /// What players have written to the support, and what they were answered.
    public List<SupportMessage> ListQuestions()
    {
        using var turn = data.Begin();
        return SupportMessages.All(data);
    }

    /// From 1 to 5, what players think of the answers.
    public List<int> ListRatings()
    {
        using var turn = data.Begin();
        return [.. SupportMessages.Ratings(data).Select(static one => one.Rating)];
    }

    /// Waits for the player at the help desk, and is announced if his game is open.
    public void AnswerQuestion(int player, string text)
    {
        using (var turn = data.Begin())
        {
            Know(player);
            SupportMessages.Add(data, player, text, isAnswer: true, clock.Now, isUnread: true);
            turn.Commit();
        }
        Push(player, text, origin: "helpshift");
    }

    /// What has gone wrong in games, the latest last.
    public List<ToldError> ListErrors()
    {
        using var turn = data.Begin();
        return ErrorLog.List(data);
    }

    /// How often games were started of late, and how often that went well.
    public (int All, int WithoutErrors) CountSessions()
    {
        using var turn = data.Begin();
        return ErrorLog.CountSessions(data);
    }

    public void ForgetErrors() => Change($"DELETE FROM Errors; DELETE FROM ErrorSessions");

    /// Fails when there was nothing to change because nobody has this number.
    void ChangeOf(int player, FormattableString sql)
    {
        using var transaction = data.Begin();
        if (data.Run(sql) == 0) Know(player);
        transaction.Commit();
    }

    void Know(int player)
    {
        if (!data.Any($"SELECT 1 FROM Players WHERE Id = {player}")) throw Unknown(player);
    }

    static ArgumentException Unknown(int player) => new($"There is no player {player}");

    void Change(FormattableString sql)
    {
        using var transaction = data.Begin();
        data.Run(sql);
        transaction.Commit();
    }
}
