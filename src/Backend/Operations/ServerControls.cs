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

/// Administration of a running server, for developers and tests.
public sealed class ServerControls
{
    readonly Database data;
    readonly Clock clock;
    readonly Pushes pushes;

    internal ServerControls(Database data, Clock clock, Pushes pushes) => (this.data, this.clock, this.pushes) = (data, clock, pushes);

    /// Message to all players while the server is under maintenance; null while it is open.
    public string? MaintenanceMessage { get; set; }

    /// Bans a player, permanently if there is no end.
    public void Ban(int player, DateTime? until = null)
    {
        ChangePlayer(player, $"INSERT INTO Bans (Player, Until) SELECT Id, {until} FROM Players WHERE Id = {player}");
        pushes.Disconnect(player);
    }

    /// Bans every device on which the player has played.
    public void BanDevices(int player, DateTime? until = null)
    {
        ChangePlayer(player, $"INSERT INTO Bans (DeviceHash, DeviceOf, Until) SELECT SecretHash, Player, {until} FROM Devices WHERE Player = {player}");
        pushes.Disconnect(player);
    }

    /// Lifts the bans of a player and his devices, even if the account has been deleted.
    public void LiftBans(int player) => ChangePlayer(player,
        $"DELETE FROM Bans WHERE {player} IN (Player, DeviceOf) OR DeviceHash IN (SELECT SecretHash FROM Devices WHERE Player = {player})");

    /// Invalidates the player's session tokens.
    public void EndSessions(int player)
    {
        ChangePlayer(player, $"DELETE FROM Sessions WHERE Player = {player}");
        pushes.Disconnect(player);
    }

    /// Deletes the account and everything that belongs to it.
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

    /// Creates a secret with which the player can recover the account.
    public string CreateRecoverySecret(int player)
    {
        using var transaction = data.Begin();
        RequirePlayer(player);
        string secret = Recoveries.Offer(data, player, clock.Now);
        transaction.Commit();
        return secret;
    }

    /// Gives a player a commodity by its key, such as "1_2" for coins, or takes it away if the quantity is negative. An open game updates at once.
    public void Give(int player, string commodity, long quantity)
    {
        var news = new List<IDomainEvent>();
        using (var transaction = data.Begin())
        {
            RequirePlayer(player);
            if (Commodities.Find(commodity) is null) throw new ArgumentException($"There is no commodity {commodity}");
            var given = new Holdings(data, player, clock.Now, news.Add).Change(new(LedgerEntryType.CustomerServiceAdmin), [Goods.Some(commodity, quantity)]);
            if (given.Error is { } error) throw new ArgumentException(error.Message);
            transaction.Commit();
        }
        news.ForEach(message => pushes.Send(player, message));
        pushes.Send(player, new InventoryAdjustedEvent());
    }

    /// Changes a setting of the game, or removes it if the value is null.
    public void SetSetting(string name, string? value)
    {
        if (value is null) Change($"DELETE FROM Settings WHERE Name = {name}");
        else Change($"INSERT INTO Settings (Name, Value) VALUES ({name}, {value}) ON CONFLICT DO UPDATE SET Value = excluded.Value");
    }

    public void SwitchFeature(string name, bool isOn) =>
        Change($"INSERT INTO Features (Name, IsOn) VALUES ({name}, {isOn}) ON CONFLICT DO UPDATE SET IsOn = excluded.IsOn");

    /// Publishes the publisher's settings for all games. Settings that aren't named keep their value, and games read them at their first start after their
    /// cached document has expired.
    public void Publish(string document)
    {
        if (document.Length > 0) JsonDocument.Parse(document).Dispose();
        Change($"INSERT INTO PublisherDocuments (Name, Text) VALUES ('settings', {document}) ON CONFLICT DO UPDATE SET Text = excluded.Text");
    }

    /// Changes a publisher's setting for one player, or for all if there is none; null removes it. Tags limit it to an ad placement or type, and games ask for
    /// it at their start if their last response is over an hour old.
    public void SetPlayerSetting(int? player, string type, string key, string? value, params string[] tags)
    {
        using var transaction = data.Begin();
        if (player is { } one) RequirePlayer(one);
        PlayerSettings.Set(data, player ?? PlayerSettings.Everybody, type, key, value, tags);
        transaction.Commit();
    }

    /// Lists analytics events and transactions, the oldest first, optionally only those that match a word.
    public List<LoggedEvent> ListEvents(string word = "")
    {
        using var turn = data.Begin();
        return [.. EventLog.List(data, word).Concat(TransactionLog.List(data, word)).OrderBy(static one => one.Time)];
    }

    /// Lists the calls about installs that attribution services would have got.
    public List<LoggedEvent> ListInstalls()
    {
        using var turn = data.Begin();
        return InstallLog.List(data);
    }

    /// Sends a push notification, which opens the link when it is tapped. Returns false if the player's game isn't open.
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

    /// Lists the questions of players to the support, and the answers.
    public List<SupportMessage> ListQuestions()
    {
        using var turn = data.Begin();
        return SupportMessages.All(data);
    }

    /// Lists the players' ratings of support answers, from 1 to 5.
    public List<int> ListRatings()
    {
        using var turn = data.Begin();
        return [.. SupportMessages.Ratings(data).Select(static one => one.Rating)];
    }

    /// Answers a player's question to the support, and notifies him if his game is open.
    public void AnswerQuestion(int player, string text)
    {
        using (var turn = data.Begin())
        {
            RequirePlayer(player);
            SupportMessages.Add(data, player, text, isAnswer: true, clock.Now, isUnread: true);
            turn.Commit();
        }
        Push(player, text, origin: "helpshift");
    }

    /// Lists the errors in games, the latest last.
    public List<ErrorSummary> ListErrors()
    {
        using var turn = data.Begin();
        return ErrorLog.List(data);
    }

    /// Counts recent sessions of games, and those without errors.
    public (int All, int WithoutErrors) CountSessions()
    {
        using var turn = data.Begin();
        return ErrorLog.CountSessions(data);
    }

    public void ClearErrors() => Change($"DELETE FROM Errors; DELETE FROM ErrorSessions");

    /// Runs a change of a player's data. Fails if nothing changes because the player doesn't exist.
    void ChangePlayer(int player, FormattableString sql)
    {
        using var transaction = data.Begin();
        if (data.Run(sql) == 0) RequirePlayer(player);
        transaction.Commit();
    }

    void RequirePlayer(int player)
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
